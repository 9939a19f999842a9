import QtQuick
import Stone

TipBox_InputSizeBase {
    objectName: "TipBox_InputSize"
    anchors.fill: parent

    component Size: UIInput {
        property alias caption: caption.text
        y: 48; width: (parent.width - 24) / 2
        onCard: true; characters: "0-9"; maximumLength: 4
        tail: Label { width: 72; height: 88; text: "mm"; color: Theme.text3 }
        Label { id: caption; y: -48; height: 40; size: 24; color: Theme.text2 }
    }
    DialogFrame {
        title: "输入尺寸"
        cross: true
        Item {
            width: parent.width; height: 136
            Size { objectName: "InputField_Width"; caption: "宽度" }
            Size { objectName: "InputField_Height"; caption: "高度"; anchors.right: parent.right }
        }
        buttons: UIButton { objectName: "Button_Enture"; text: "确定"; kind: "main" }
    }
}
