TipsBox_Two {
    title: "添加我的产品"
    message: "选择石材照片并填写尺寸，就能在场景中铺贴自己的产品。"
    confirm: "去添加"
}
