import QtQuick
import Stone

// Numbered marks where the user taps the picture below: `UIRawImage { TapMarks { objectName: "Marks" } }`. `points` are
// their places, from the picture's upper left corner. A mark beside the picture has no number.
Item {
    id: root
    property var points: []
    function removeLast() { points = points.slice(0, -1) }
    function clear() { points = [] }
    // How many of the first marks lie on the picture.
    function count(first) { return points.slice(0, first).filter(point => contains(point)).length }
    // Marks the corners of an item that lies on the picture, from the lower left one on. Returns the last corner's
    // place on the screen.
    function markCorners(item) {
        const corners = [[0, item.height], [0, 0], [item.width, 0], [item.width, item.height]]
        points = points.concat(corners.map(([x, y]) => mapFromItem(item, x, y)))
        return item.mapToItem(null, item.width, item.height)
    }
    anchors.fill: parent
    TapHandler { onTapped: finger => root.points = root.points.concat([finger.position]) }
    Repeater {
        model: root.points
        Rectangle {
            x: modelData.x - width / 2; y: modelData.y - height / 2
            width: 48; height: 48; radius: 24
            color: Theme.teal
            border { width: 3; color: "white" }
            Label {
                anchors.centerIn: parent
                visible: root.contains(modelData)
                text: root.count(index + 1); size: 26; bold: true; color: "white"
            }
        }
    }
}
