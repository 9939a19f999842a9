import QtQuick
import Stone

// A choice with a line drawing above its name.
UIToggle {
    id: root
    property string drawing
    readonly property color ink: checked ? Theme.teal : Theme.text
    width: 136; height: 112
    LineIcon { x: (parent.width - width) / 2; y: 12; path: root.drawing; color: root.ink }
    Label {
        y: 64; width: parent.width
        text: root.text; size: 24; bold: root.checked; color: root.ink
        horizontalAlignment: Text.AlignHCenter
    }
}
