import QtQuick
import Stone

SaveMyProductBase {
    anchors.fill: parent

    component Caption: Label { height: 40; size: 24; color: Theme.text2 }
    component Unit: Label { width: 72; height: 88; text: "mm"; color: Theme.text3 }

    DialogFrame {
        title: "保存产品"
        Item {
            id: form
            readonly property int half: (width - 24) / 2
            objectName: "Frame"
            width: parent.width; height: 508

            Rectangle { y: 4; width: 272; height: 272; radius: Theme.radiusSmall; color: Theme.sunk }
            Picture { objectName: "Picture"; y: 4; width: 272; height: 272; radius: Theme.radiusSmall; fit: PictureBase.Contain; icon: "layers" }
            Item {
                objectName: "Name"
                x: 312; width: parent.width - x
                Caption { text: "名称" }
                UIInput { objectName: "InputField"; y: 40; width: parent.width; onCard: true; maximumLength: 40 }
            }
            Item {
                objectName: "Type"
                x: 312; y: 148; width: parent.width - x
                Caption { text: "类型" }
                ChoiceInput { y: 40; width: parent.width; field.objectName: "InputField"; field.maximumLength: 20; list.objectName: "Dropdown"; button.objectName: "Button_PopUp" }
            }
            Item {
                objectName: "Size"
                y: 296; width: parent.width
                Caption { text: "宽度" }
                UIInput { objectName: "InputField_Width"; y: 40; width: form.half; onCard: true; characters: "0-9"; maximumLength: 6; tail: Unit {} }
                Caption { x: form.half + 24; text: "高度" }
                UIInput { objectName: "InputField_Height"; x: form.half + 24; y: 40; width: form.half; onCard: true; characters: "0-9"; maximumLength: 6; tail: Unit {} }
            }
            Label { y: 444; height: 64; text: "同时存入我的产品" }
            Switch { objectName: "Toggle_Save2Photo"; y: 448; anchors.right: parent.right }
        }
        buttons: [
            UIButton { objectName: "Button_Quit"; text: "退出" },
            UIButton { objectName: "Button_Save"; text: "保存"; kind: "main" }
        ]
    }
}
