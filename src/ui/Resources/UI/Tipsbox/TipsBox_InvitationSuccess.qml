import QtQuick
import Stone

TipsBoxFrame {
    title: "邀请成功"
    message: "对方注册后，双方都会收到通知。"
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
