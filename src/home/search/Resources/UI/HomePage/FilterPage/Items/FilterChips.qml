import QtQuick
import Stone

// The options are in one row, which scrolls sideways if there are many.
FilterChipsBase {
    id: root
    height: 48
    ScrollArea {
        horizontal: true
        y: -8
        width: parent.width; height: 64
        Row {
            spacing: 16
            Repeater {
                model: root.names
                UIButtonBase {
                    id: chip
                    required property string modelData
                    required property int index
                    objectName: index
                    width: modelData.length * 24 + 50; height: 64
                    onClicked: root.Remove(index)
                    Rectangle { y: 8; width: parent.width; height: 48; radius: 12; color: chip.pressed ? Theme.sunk : Theme.card }
                    Label { x: 14; anchors.verticalCenter: parent.verticalCenter; text: chip.modelData; size: 24 }
                    Icon { x: parent.width - 32; anchors.verticalCenter: parent.verticalCenter; name: "close"; size: 22; color: Theme.text2 }
                }
            }
        }
    }
}
