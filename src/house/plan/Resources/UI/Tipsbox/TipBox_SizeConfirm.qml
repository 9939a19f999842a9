import QtQuick
import Stone

// The keys stand at one side, so that the wall stays in sight beside them.
TipBox_SizeConfirmBase {
    id: root
    objectName: "TipBox_SizeConfirm"
    property bool atLeft: false
    readonly property int keyHeight: Theme.wide ? 96 : 120
    anchors.fill: parent

    component Key: UIButtonBase {
        id: key
        property string icon
        property bool main: false
        width: 144; height: root.keyHeight
        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: key.main ? (key.pressed ? Theme.graphitePressed : Theme.graphite) : key.pressed ? Theme.sunk : Theme.paper
        }
        Label { anchors.centerIn: parent; text: key.text; size: key.main ? 34 : 44; bold: key.main; color: key.main ? "white" : Theme.text }
        Icon { anchors.centerIn: parent; name: key.icon }
    }

    UIButtonBase {
        objectName: "MaskButton"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.dim; opacity: 0.3 }
    }
    Rectangle {
        objectName: "Content"
        x: root.atLeft ? 32 : parent.width - width - 32
        anchors.verticalCenter: parent.verticalCenter
        width: 528; height: Theme.wide ? 640 : 744
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        MouseArea { anchors.fill: parent }

        Rectangle {
            objectName: "Title"
            x: 32; y: 32
            width: 464; height: parent.height - 3 * 32 - panel.height
            radius: Theme.radius
            color: Theme.card
            border { width: 3; color: Theme.teal }
            Label { objectName: "Text"; anchors.centerIn: parent; size: 64; bold: true; scale: 0.875 }
        }
        Grid {
            id: panel
            objectName: "Panel"
            x: 32; y: parent.height - height - 32
            columns: 3
            spacing: 16
            Key { objectName: "1"; text: "1" }
            Key { objectName: "2"; text: "2" }
            Key { objectName: "3"; text: "3" }
            Key { objectName: "4"; text: "4" }
            Key { objectName: "5"; text: "5" }
            Key { objectName: "6"; text: "6" }
            Key { objectName: "7"; text: "7" }
            Key { objectName: "8"; text: "8" }
            Key { objectName: "9"; text: "9" }
            Key { objectName: "Button_Delete"; icon: "backspace" }
            Key { objectName: "0"; text: "0" }
            Key { objectName: "Button_Confirm"; text: "确定"; main: true }
        }
    }
}
