TipsBox_One {
    title: "注册成功"
    message: "欢迎使用，现在可以下载场景并开始设计。"
}
