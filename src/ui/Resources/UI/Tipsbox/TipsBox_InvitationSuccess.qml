TipsBox_One {
    title: "邀请成功"
    message: "对方注册后，双方都会收到通知。"
}
