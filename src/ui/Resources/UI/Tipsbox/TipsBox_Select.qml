import QtQuick
import Stone

TipsBoxFrame {
    stacked: true
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "" },
        UIButton { objectName: "Button_UnConfirm"; text: "" },
        UIButton { objectName: "Button_Cancel"; text: "" }
    ]
}
