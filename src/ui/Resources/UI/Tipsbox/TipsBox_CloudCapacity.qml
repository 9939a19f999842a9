import QtQuick
import Stone

TipsBoxFrame {
    title: "云空间扩容"
    message: "需要更大的云空间时，请联系客服办理。"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_Confirm"; text: "联系客服"; kind: "main" }
    ]
}
