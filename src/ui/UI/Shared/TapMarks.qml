import QtQuick
import Stone

// Numbered marks where the user taps the picture below: `UIRawImage { TapMarks { objectName: "Marks" } }`. `points` are
// their places, from the picture's upper left corner.
MouseArea {
    id: root
    property var points: []
    function removeLast() { points = points.slice(0, -1) }
    function clear() { points = [] }
    anchors.fill: parent
    onClicked: event => points = points.concat([Qt.point(event.x, event.y)])
    Repeater {
        model: root.points
        Rectangle {
            x: modelData.x - width / 2; y: modelData.y - height / 2
            width: 48; height: 48; radius: 24
            color: Theme.teal
            border { width: 3; color: "white" }
            Label { anchors.centerIn: parent; text: index + 1; size: 26; bold: true; color: "white" }
        }
    }
}
