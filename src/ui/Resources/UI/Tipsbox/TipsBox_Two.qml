import QtQuick
import Stone

TipsBoxFrame {
    property alias cancel: cancel.text
    property alias confirm: confirm.text
    buttons: [
        UIButton { id: cancel; objectName: "Button_Cancel"; text: "取消" },
        UIButton { id: confirm; objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
