TipsBox_One {
    title: "上传成功"
    message: "可在场景右侧材质库“我的产品”中查看，并应用到场景中。"
}
