import QtQuick
import Stone

TipsBoxFrame {
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
