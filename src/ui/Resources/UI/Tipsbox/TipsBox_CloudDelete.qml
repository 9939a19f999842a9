TipsBox_Two {
    title: "删除产品"
    message: "产品将从本机和云空间中删除，无法恢复。"
    confirm: "删除"
}
