import QtQuick
import Stone

TipsBoxFrame {
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
