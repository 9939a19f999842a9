TipsBox_One {
    title: "上传成功"
    message: "产品已保存到云空间，换一台设备登录后也能使用。"
}
