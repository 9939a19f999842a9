import QtQuick
import Stone

TipsBoxFrame {
    buttons: [
        UIButton { objectName: "Button_UnConfirm"; text: "知道了" },
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
