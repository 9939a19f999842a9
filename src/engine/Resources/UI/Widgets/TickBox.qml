import QtQuick
import Stone

// A box to tick, with its text beside it.
UIToggle {
    id: root
    implicitWidth: 44 + (text === "" ? 0 : label.implicitWidth + 16)
    implicitHeight: 44
    touchMargin: 22
    grouped: false
    Rectangle {
        width: 44; height: 44
        radius: Theme.radiusSmall
        color: !root.interactable ? Theme.sunk : root.checked ? Theme.teal : root.pressed ? Theme.sunk : Theme.card
        border { width: root.checked && root.interactable ? 0 : 3; color: root.interactable ? Theme.off : Theme.line }
        Icon { visible: root.checked; anchors.centerIn: parent; name: "check"; size: 36; color: root.interactable ? "white" : Theme.off }
    }
    Label {
        id: label
        visible: text !== ""
        x: 60; anchors.verticalCenter: parent.verticalCenter
        text: root.text
        size: 28
        color: root.interactable ? Theme.text2 : Theme.off
    }
}
