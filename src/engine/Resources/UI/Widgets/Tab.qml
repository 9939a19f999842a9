import QtQuick
import Stone

// A page's tab; `size` is 28 in panels.
UIToggle {
    id: root
    property int size: 34
    property string badge
    implicitWidth: label.implicitWidth
    implicitHeight: Theme.touch
    touchMargin: 16

    Label {
        id: label
        anchors.centerIn: parent
        text: root.text
        size: root.size
        bold: root.checked
        color: !root.interactable ? Theme.off : root.checked ? Theme.teal : root.pressed ? Theme.text2 : Theme.text
    }
    Rectangle {
        visible: root.checked
        width: parent.width; height: 6; radius: 3
        y: parent.height - 8
        color: Theme.teal
    }
    Loader {
        active: root.badge !== ""
        x: parent.width - 6; y: -8
        sourceComponent: Badge { text: root.badge }
    }
}
