import QtQuick
import Stone

// The dialog in which the user chooses how to send something to a customer. With `hasCode` it also shows a code to
// scan.
DialogFrame {
    id: root
    property bool hasCode: false
    property string posterIcon: "image"
    property string posterText: "保存海报"
    contentWidth: hasCode ? 1248 : 880
    cross: true
    // Small enough that everything fits below a name of two lines.
    readonly property int gap: !hasCode ? 0 : isLong ? 40 : 64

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
        width: parent.width; height: !root.hasCode ? 220 : root.isLong ? 472 : 536
        Label { objectName: "EnterAddress"; y: root.isLong ? -14 : -20; width: parent.width; height: 40; size: 28; color: Theme.text2 }
        Rectangle {
            visible: root.hasCode
            objectName: "QRcode"
            y: root.gap; width: root.isLong ? 408 : 424; height: width
            radius: Theme.radius; color: Theme.card
            border { width: 2; color: Theme.line }
            Loader { id: code; active: root.hasCode; anchors { fill: parent; margins: 2 } sourceComponent: UIRawImage { objectName: "Image"; radius: Theme.radius - 2; icon: ""; color: "transparent" } }
            UIButton { objectName: "Retry"; visible: false; anchors.centerIn: parent; icon: "refresh"; text: "重新生成" }
        }
        Spinner {
            objectName: "Loading"
            property bool making: false
            visible: making || (code.item?.waiting ?? false)
            x: 164; y: root.gap + 164; size: 96
        }
        Label { x: list.x; y: list.y - 44; height: 34; text: "联系人"; size: 24; color: Theme.text2 }
        Dropdown { id: list; objectName: "Contact"; x: root.hasCode ? 472 : 0; y: root.hasCode ? root.gap + 47 : 84; width: parent.width - x; onCard: true }
        Label {
            visible: root.hasCode
            x: list.x; y: list.y + 124; width: list.width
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
