TipsBox_Two {
    title: "上传失败"
    message: "产品没有上传到云空间，请检查网络后再试。"
    confirm: "重新上传"
}
