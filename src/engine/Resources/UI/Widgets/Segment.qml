import QtQuick
import Stone

// One side of a choice such as 2D or 3D. Segments stand together in a `SegmentBar`.
UIToggle {
    id: root
    property color ink: Theme.teal  // colour of the text while the segment is off
    implicitWidth: Math.max(Theme.wide ? 110 : 138, label.implicitWidth + 48)
    implicitHeight: 72
    touchMargin: 8
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.checked ? Theme.teal : root.pressed ? Theme.sunk : "transparent"
        Behavior on color { ColorAnimation { duration: Theme.choiceTime } }
    }
    Label {
        id: label
        anchors.centerIn: parent
        text: root.text
        bold: root.checked
        color: root.checked ? "white" : root.interactable ? root.ink : Theme.off
    }
}
