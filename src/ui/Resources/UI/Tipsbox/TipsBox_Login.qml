TipsBox_Two {
    title: "登录后可用"
    message: "登录后可下载场景，保存并分享设计。"
    cancel: "以后再说"; confirm: "登录"
}
