import QtQuick
import Stone

// The open list of a Dropdown: it lies over the closed one and above everything else. A tap outside closes it.
UIButtonBase {
    id: root
    required property Item dropdown
    property point at  // the place of the closed dropdown
    readonly property int row: 86
    anchors.fill: parent
    onClicked: dropdown.Hide()
    MouseArea { anchors.fill: parent; acceptedButtons: Qt.NoButton; onWheel: {} }

    Card {
        id: card
        depth: "floating"
        radius: Theme.radius
        width: Math.max(root.dropdown.width, 288)
        height: Math.min(88 + root.row * root.dropdown.options.length, root.height - 64)
        // Within the screen, wherever the closed dropdown stands.
        x: Math.max(8, Math.min(root.at.x, root.width - width - 8))
        y: Math.max(32, Math.min(root.at.y, root.height - height - 32))

        UIButtonBase { anchors.fill: parent }
        Label {
            x: 24; height: 88; width: parent.width - 84
            text: root.dropdown.caption + root.dropdown.shown
            size: 28; bold: true
        }
        UIButtonBase {
            width: parent.width; height: 88
            onClicked: root.dropdown.Hide()
            Icon { anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter } name: "expand_less"; size: 40 }
        }
        Flickable {
            y: 88
            width: parent.width; height: parent.height - y
            contentHeight: rows.height
            interactive: contentHeight > height
            clip: interactive
            Component.onCompleted: contentY = Math.max(0, Math.min(contentHeight - height, (root.dropdown.index - 2) * root.row))
            Column {
                id: rows
                Repeater {
                    model: root.dropdown.options
                    UIButtonBase {
                        required property int index
                        required property string modelData
                        readonly property bool current: modelData === root.dropdown.shown
                        objectName: "Row" + index
                        width: card.width; height: root.row
                        onClicked: root.dropdown.Choose(index)
                        Rectangle { anchors { fill: parent; margins: 4 } radius: 12; color: parent.pressed ? Theme.sunk : "transparent" }
                        Rectangle { x: 24; width: parent.width - 48; height: Theme.hairline; color: Theme.lineInCard }
                        Label {
                            x: 24; width: parent.width - 84
                            anchors.verticalCenter: parent.verticalCenter
                            text: modelData; size: 28
                            color: parent.current ? Theme.teal : Theme.text
                        }
                        Icon {
                            readonly property bool locked: root.dropdown.Locked(index)
                            visible: locked || parent.current
                            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                            name: locked ? "lock" : "check"; size: 36
                            color: locked ? Theme.text3 : Theme.teal
                        }
                    }
                }
            }
        }
    }
}
