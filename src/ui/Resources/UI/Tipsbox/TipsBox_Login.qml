import QtQuick
import Stone

TipsBoxFrame {
    title: "登录后可用"
    message: "登录后可下载场景，保存并分享设计。"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "以后再说" },
        UIButton { objectName: "Button_Confirm"; text: "登录"; kind: "main" }
    ]
}
