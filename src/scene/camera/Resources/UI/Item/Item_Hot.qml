import QtQuick
import Stone

// A mark in the open room. It names the stone that lies at its foot.
UIButtonBase {
    id: root
    property string size
    property bool supplier: false

    width: row.implicitWidth + 48
    height: 112
    touchMargin: 8
    HotItem {}

    Card {
        id: tag
        depth: "floating"
        width: parent.width
        height: 64
        radius: Theme.radius
        color: root.pressed ? Theme.sunk : Theme.card
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 12
            Icon { visible: root.supplier; name: "storefront"; size: 32; anchors.verticalCenter: parent.verticalCenter }
            Label { text: root.text; size: 24; bold: true }
            Label { text: root.size; size: 24; color: Theme.text2 }
        }
    }
    Rectangle {
        anchors { top: tag.bottom; horizontalCenter: parent.horizontalCenter }
        width: 3
        height: 36
        color: Theme.card
    }
    Rectangle {
        anchors { verticalCenter: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: 20
        height: 20
        radius: 10
        color: Theme.card
        border { width: 5; color: Theme.graphite }
    }
}
