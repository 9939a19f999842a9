import QtQuick
import Stone

TipsBoxFrame {
    title: "版本更新"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "以后再说" },
        UIButton { objectName: "Button_Confirm"; text: "立即更新"; kind: "main" }
    ]
}
