import QtQuick
import Stone

TipsBoxFrame {
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "关闭" },
        UIButton { objectName: "Button_Confirm"; text: "查看详情"; kind: "main" }
    ]
}
