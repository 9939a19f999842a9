import QtQuick
import Stone

// The entries are at the left; the panel that an entry opens covers the right side.
MinePageBase {
    id: root
    property bool guest: true
    anchors { fill: parent; bottomMargin: Theme.menuFoot }

    // If a phone is too low for all entries, half of one is visible, which shows that there are more.
    readonly property real fitting: (height - grid.y) / 86
    readonly property real row: !Theme.wide && height >= 1250 ? 108 : !Theme.wide || fitting >= 9 ? 86 : 86 * fitting / (Math.floor(fitting) + 0.5)

    component Entry: UIToggle {
        id: entry
        property string icon
        property bool isNew: false
        readonly property color ink: checked ? Theme.teal : pressed ? Theme.text2 : Theme.text
        width: 560; height: root.row
        Icon { x: Theme.margin; anchors.verticalCenter: parent.verticalCenter; name: entry.icon; color: entry.ink }
        Rectangle { visible: entry.isNew; x: 112; y: parent.height / 2 - 32; width: 18; height: 18; radius: 9; color: Theme.red }
        Label { x: 152; anchors.verticalCenter: parent.verticalCenter; text: entry.text; bold: entry.checked; color: entry.ink }
        Icon { visible: entry.checked; x: 440; anchors.verticalCenter: parent.verticalCenter; name: "chevron_right"; size: 40; color: Theme.teal }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    Rectangle {
        id: left
        objectName: "LeftPanel"
        width: 560; height: parent.height
        color: Theme.card
        Rectangle { x: parent.width - width; width: Theme.hairline; height: parent.height; color: Theme.line }

        UIButtonBase {
            objectName: "Head"
            x: (parent.width - width) / 2; y: Theme.wide ? 5 : 56
            width: Theme.wide ? 128 : 192; height: width
            opacity: pressed ? 0.8 : 1
            UIRawImage { objectName: "Image"; anchors.fill: parent; radius: width / 2; icon: "person" }
            Rectangle {
                visible: !root.guest && !Theme.wide
                x: 146; y: 144
                width: 56; height: 56; radius: 28
                color: Theme.graphite
                border { width: 4; color: "white" }
                Icon { anchors.centerIn: parent; name: "photo_camera"; size: 26; color: "white" }
            }
        }
        UIButtonBase {
            id: name
            objectName: "NickName"
            x: Theme.margin; y: Theme.wide ? 128 : 260
            width: parent.width - 2 * x; height: Theme.wide ? 72 : 88
            Label {
                id: caption
                x: (parent.width - width) / 2
                width: Math.min(implicitWidth, parent.width - 104)
                anchors.verticalCenter: parent.verticalCenter
                text: root.guest ? "登录" : name.text
                size: 34; bold: true
                color: root.guest ? Theme.teal : name.pressed ? Theme.text2 : Theme.text
            }
            Icon { visible: !root.guest; x: caption.x + caption.width + 14; anchors.verticalCenter: parent.verticalCenter; name: "edit"; size: 32; color: Theme.text3 }
        }
        Rectangle { visible: !Theme.wide; x: Theme.margin; y: 364; width: parent.width - 2 * x; height: Theme.hairline; color: Theme.line }
        ToggleGroup {
            anchors.fill: parent
            ScrollArea {
                id: grid
                objectName: "Grid"
                y: Theme.wide ? 201 : 383
                width: 558; height: parent.height - y
                Column {
                    Entry { objectName: "Toggle1"; icon: "badge"; text: "我的资料" }
                    Entry { objectName: "Toggle7"; icon: "cloud"; text: "云产品" }
                    Entry { objectName: "Toggle8"; icon: "photo_library"; text: "分享图库" }
                    Entry { objectName: "Toggle9"; icon: "history"; text: "分享记录" }
                    Entry { objectName: "Toggle10"; icon: "receipt_long"; text: "我的订单" }
                    Entry { objectName: "Toggle5"; icon: "notifications"; text: "信息" }
                    Entry { objectName: "Toggle3"; icon: "headset_mic"; text: "在线客服" }
                    Entry { objectName: "Toggle6"; icon: "menu_book"; text: "使用教程" }
                    Entry { objectName: "Toggle4"; icon: "settings"; text: "设置" }
                }
            }
        }
    }
}
