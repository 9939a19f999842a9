import QtQuick
import Stone

// The dialog in which one chooses how something goes to a customer. With `hasCode` it shows one to be scanned.
DialogFrame {
    id: root
    property bool hasCode: false
    property string posterIcon: "image"
    property string posterText: "保存海报"
    contentWidth: hasCode ? 1248 : 880
    cross: true

    component Way: UIButtonBase {
        id: way
        property string icon
        width: (parent.width - 48) / 3; height: 136
        Rectangle { anchors.fill: parent; radius: Theme.radius; color: way.pressed ? Theme.sunk : Theme.paper }
        Icon { x: (parent.width - width) / 2; y: 22; name: way.icon; color: way.interactable ? Theme.text : Theme.off }
        Label { y: 76; width: parent.width; horizontalAlignment: Text.AlignHCenter; text: way.text; color: way.interactable ? Theme.text : Theme.off }
    }

    Item {
        id: about
        objectName: "Infomation"
        width: parent.width; height: root.hasCode ? 472 : 220  // all fits under a name of two lines
        Label { objectName: "EnterAddress"; y: -14; width: parent.width; height: 40; size: 28; color: Theme.text2 }
        Rectangle {
            visible: root.hasCode
            objectName: "QRcode"
            y: 40; width: 408; height: 408
            radius: Theme.radius; color: Theme.card
            border { width: 2; color: Theme.line }
            Loader { id: code; active: root.hasCode; anchors { fill: parent; margins: 2 } sourceComponent: UIRawImage { objectName: "Image"; radius: Theme.radius - 2; icon: ""; color: "transparent" } }
            UIButton { objectName: "Retry"; visible: false; anchors.centerIn: parent; icon: "refresh"; text: "重新生成" }
        }
        Spinner {
            objectName: "Loading"
            property bool making: false
            visible: making || (code.item?.waiting ?? false)
            x: 156; y: 196; size: 96
        }
        Label { x: list.x; y: 40; height: 34; text: "联系人"; size: 24; color: Theme.text2 }
        Dropdown { id: list; objectName: "Contact"; x: root.hasCode ? 456 : 0; y: 84; width: parent.width - x; onCard: true }
        Label {
            visible: root.hasCode
            x: list.x; y: 208; width: list.width
            text: "客户扫码即可在手机上打开"; size: 24; color: Theme.text3
        }
    }
    Row {
        y: about.height
        width: parent.width
        spacing: 24
        Way { objectName: "WxFriend"; icon: "forum"; text: "微信好友" }
        Way { objectName: "WxFriends"; icon: "camera"; text: "朋友圈" }
        Way { objectName: "Poster"; icon: root.posterIcon; text: root.posterText }
    }
}
