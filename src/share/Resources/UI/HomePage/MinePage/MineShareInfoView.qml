import QtQuick
import Stone

MineShareInfoBase {
    anchors.fill: parent

    component Field: Item {
        property alias caption: caption.text
        property alias icon: input.icon
        property alias characters: input.characters
        width: parent.width; height: 128
        Label { id: caption; height: 40; size: 24; color: Theme.text2 }
        UIInput { id: input; objectName: "InputField"; y: 40; width: parent.width; onCard: true; maximumLength: 60 }
    }

    DialogFrame {
        title: "企业信息"
        Column {
            objectName: "Information"
            width: parent.width
            spacing: 8
            Label { width: parent.width; text: "客户会在分享里看到这些信息"; size: 28; color: Theme.text2; bottomPadding: 8 }
            Field { objectName: "Name"; caption: "企业名称"; icon: "storefront" }
            Field { objectName: "Address"; caption: "企业地址"; icon: "place" }
            Row {
                width: parent.width
                spacing: 24
                Field { objectName: "Contact"; width: (parent.width - 24) / 2; caption: "联系人"; icon: "person" }
                Field { objectName: "ContactInfo"; width: (parent.width - 24) / 2; caption: "联系电话"; icon: "phone"; characters: "0-9" }
            }
        }
        buttons: [
            UIButton { objectName: "Cancel"; text: "取消" },
            UIButton { objectName: "Submit"; text: "确定"; kind: "main" }
        ]
    }
}
