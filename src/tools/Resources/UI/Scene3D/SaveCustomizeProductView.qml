import QtQuick
import Stone

SaveCustomizeProductBase {
    anchors.fill: parent

    component Field: Item {
        property string caption
        property alias input: input
        width: parent.width; height: 136
        Label { height: 40; text: parent.caption; size: 24; color: Theme.text2 }
        UIInput { id: input; objectName: "InputField"; y: 40; width: parent.width; onCard: true; maximumLength: 40 }
    }

    DialogFrame {
        title: "保存产品"
        cross: true
        Item {
            objectName: "Frame"
            width: parent.width; height: 476
            Field { objectName: "Name"; caption: "名称" }
            Item {
                objectName: "Type"
                y: 136; width: parent.width; height: 136
                Label { height: 40; text: "类型"; size: 24; color: Theme.text2 }
                Dropdown { objectName: "Dropdown"; y: 40; width: parent.width - 112 }
                IconButton { objectName: "AddBtn"; x: parent.width - 88; y: 40; icon: "add" }
            }
            Field { objectName: "Width"; caption: "宽度"; y: 272; width: (parent.width - 24) / 2; input.characters: "0-9"; input.maximumLength: 6 }
            Field { objectName: "Height"; caption: "高度"; x: width + 24; y: 272; width: (parent.width - 24) / 2; input.characters: "0-9"; input.maximumLength: 6 }
            Label { objectName: "TipText"; y: 412; height: 64; size: 26; color: Theme.red }
        }
        buttons: [
            UIButton { objectName: "Save2PhotoBtn"; text: "保存到相册" },
            UIButton { objectName: "Save2MineBtn"; text: "存入我的产品"; kind: "main" }
        ]
    }
}
