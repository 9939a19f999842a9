import QtQuick
import Stone

// An option for the shape of a picture. A name such as "4 : 3" is also drawn in that shape; other names let the AI
// choose.
UIToggle {
    id: root
    readonly property var sides: text.split(":").map(Number)
    readonly property real unit: 40 / Math.sqrt(sides[0] * sides[1])
    readonly property color ink: checked ? "white" : Theme.text
    implicitWidth: 124
    implicitHeight: 128

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.checked ? Theme.teal : root.pressed ? Theme.line : Theme.paper
    }
    Item {
        y: 12
        width: parent.width; height: 60
        Icon { visible: root.sides.length < 2; anchors.centerIn: parent; name: "auto_awesome"; color: root.ink }
        Rectangle {
            visible: root.sides.length === 2
            anchors.centerIn: parent
            width: Math.round(root.unit * root.sides[0]); height: Math.round(root.unit * root.sides[1])
            radius: 4; color: "transparent"
            border { width: 3; color: root.ink }
        }
    }
    Label { y: 76; width: parent.width; horizontalAlignment: Text.AlignHCenter; text: root.text; size: 26; bold: root.checked; color: root.ink }
}
