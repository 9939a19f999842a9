import QtQuick
import Stone

// The look that tools share, whether they act (ToolButton) or stay on (ToolToggle): an icon over its label.
Rectangle {
    required property Item control
    property bool selected: false
    // In the low cells of a phone icon and label stand closer together, so that each label keeps to its own icon.
    readonly property int near: Theme.wide ? 3 : 0
    readonly property color ink: !control.interactable ? Theme.off : selected ? Theme.teal : Theme.text

    anchors.fill: parent
    radius: Theme.radius
    color: control.pressed ? Theme.sunk : "transparent"

    Icon {
        name: control.icon
        size: Theme.wide ? 36 : 44
        color: ink
        x: (parent.width - width) / 2
        y: (parent.height - height - label.height) / 2 + near
    }
    Label {
        id: label
        text: control.text
        size: Theme.wide ? 22 : 24
        bold: selected
        color: ink
        horizontalAlignment: Text.AlignHCenter
        width: parent.width
        y: (parent.height + (Theme.wide ? 36 : 44) - height) / 2 - near
    }
    Loader {
        active: control.badge !== ""
        x: parent.width / 2 + 26; y: 8
        sourceComponent: Badge { text: control.badge }
    }
}
