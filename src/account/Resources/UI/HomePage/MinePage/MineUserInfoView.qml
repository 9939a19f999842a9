import QtQuick
import Stone

MineUserInfoBase {
    anchors.fill: parent

    // A text on the business card; the user taps it to change it.
    component CardText: UIButtonBase {
        id: text
        property string missing
        property alias size: label.size
        property alias bold: label.bold
        property alias ink: label.color
        width: 720; height: 72
        Label {
            id: label
            width: Math.min(implicitWidth, parent.width - 56)
            anchors.verticalCenter: parent.verticalCenter
            text: text.text === "" ? text.missing : text.text
            opacity: text.pressed || text.text === "" ? 0.5 : 1
        }
        Icon { x: label.width + 20; anchors.verticalCenter: parent.verticalCenter; name: "edit"; size: 36; color: Theme.text3 }
    }
    component Heading: Label { height: 62; verticalAlignment: Text.AlignTop; bold: true }

    MineFrame {
        title: "我的资料"
        ScrollArea {
            objectName: "ScrollView"
            anchors.fill: parent
            Item {
                objectName: "Information"
                width: 1488; height: lists.y + lists.height + 64
                // The business card, as customers see the user.
                Card {
                    id: card
                    x: Theme.margin; y: 32
                    width: 1328; height: Theme.wide ? 288 : 472
                    Picture { x: parent.width - width; width: Theme.wide ? 360 : 472; height: parent.height; radius: Theme.radius; source: ":/Mine/card.jpg" }
                    Rectangle { x: parent.width - (Theme.wide ? 360 : 472); width: Theme.radius; height: parent.height; color: Theme.card }
                    UIButtonBase {
                        objectName: "Item3"
                        x: Theme.wide ? 40 : 48; y: 48
                        width: 218; height: 188; touchMargin: 26  // the camera icon extends beyond the button
                        opacity: pressed ? 0.8 : 1
                        Rectangle { anchors.fill: parent; radius: Theme.radius; border { width: 2; color: Theme.line } }
                        UIRawImage { objectName: "Logo"; anchors { fill: parent; margins: 12 } fit: PictureBase.Contain; color: "transparent"; icon: "business" }
                        Rectangle {
                            x: parent.width - 30; y: parent.height - 32
                            width: 56; height: 56; radius: 28
                            color: Theme.graphite
                            border { width: 4; color: "white" }
                            Icon { anchors.centerIn: parent; name: "photo_camera"; size: 26; color: "white" }
                        }
                    }
                    CardText {
                        objectName: "Item4"
                        x: Theme.wide ? 310 : 48; y: Theme.wide ? 62 : 272
                        width: (Theme.wide ? 940 : 820) - x
                        size: 44; bold: true; missing: "企业名称"
                    }
                    CardText {
                        objectName: "Item5"
                        x: Theme.wide ? 310 : 48; y: Theme.wide ? 150 : 354
                        width: (Theme.wide ? 940 : 820) - x
                        ink: Theme.text2; missing: "企业地址"
                    }
                }
                Row {
                    id: lists
                    x: Theme.margin; y: card.y + card.height + 48
                    spacing: 32
                    Column {
                        width: 648
                        Heading { text: "帐号" }
                        Card {
                            width: parent.width; height: account.height
                            Column {
                                id: account
                                width: parent.width
                                MineRow { objectName: "Item1"; icon: "person"; caption: "昵称" }
                                MineRow { objectName: "Item2"; icon: "email"; caption: "邮箱" }
                            }
                        }
                    }
                    Column {
                        width: 648
                        Heading { text: "分享联系人" }
                        Card {
                            objectName: "Contacts"
                            width: parent.width; height: contacts.height
                            Column {
                                id: contacts
                                width: parent.width
                                MineRow { objectName: "Item6"; icon: "phone"; caption: "联系人" }
                                MineRow { objectName: "Item7"; icon: "phone"; caption: "联系人" }
                                MineRow { objectName: "Item8"; icon: "phone"; caption: "联系人" }
                                MineRow { objectName: "Item9"; icon: "add"; text: "添加联系人"; opens: false }
                            }
                        }
                    }
                }
            }
        }
    }

    DialogFrame {
        id: editor
        objectName: "Editor"
        visible: false
        title: " "
        UIInput {
            objectName: "InputField"
            width: parent.width
            onCard: true; maximumLength: 64
            Component.onCompleted: field.accepted.connect(save.Click)
        }
        buttons: [
            UIButton { objectName: "Back"; text: "取消"; onClicked: editor.visible = false },
            UIButton { id: save; objectName: "Submit"; text: "保存"; kind: "main" }
        ]
    }
    DialogFrame {
        id: contact
        objectName: "EditorContact"
        visible: false
        title: "联系人"
        Column {
            width: parent.width
            spacing: 24
            UIInput {
                objectName: "NameInput"
                width: parent.width
                onCard: true; icon: "person"; placeholder: "姓名"; maximumLength: 32
                Component.onCompleted: field.accepted.connect(() => phone.SetFocused(true))
            }
            UIInput {
                id: phone
                objectName: "PhoneInput"
                width: parent.width
                onCard: true; icon: "phone"; placeholder: "电话"; maximumLength: 32
                Component.onCompleted: field.accepted.connect(saveContact.Click)
            }
        }
        buttons: [
            UIButton { objectName: "Back"; text: "取消"; onClicked: contact.visible = false },
            UIButton { id: saveContact; objectName: "Submit"; text: "保存"; kind: "main" }
        ]
    }
}
