import QtQuick
import Stone

TipsBoxFrame {
    cross: true
    buttons: [
        UIButton { objectName: "Button_UnConfirm"; text: "退出" },
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
