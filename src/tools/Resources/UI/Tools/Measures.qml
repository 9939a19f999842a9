import QtQuick
import Stone

// Dimension lines above a piece and beside it. A text or a field is in the middle of each:
//
//     Measures { anchors.fill: slab; across: Label { text: "3000" } down: Label { text: "1600"; rotation: -90 } }
Item {
    id: root
    property real distance: 45  // distance of the lines from the piece
    property real distanceDown: distance
    property alias across: across.data
    property alias down: down.data

    // A dimension line from left to right. `ends` are the short lines that lead to the piece. On a small phone the
    // lines are narrower than a pixel, and would disappear without smoothing.
    component Line: Item {
        id: line
        property real distance
        readonly property color ends: "#CCCCCC"
        Repeater {
            model: 2
            Item {
                x: index * line.width
                Rectangle { x: -1; y: -16; width: 2; height: line.distance + 8; antialiasing: Theme.wide; color: line.ends }
                Rectangle { x: -1.5; y: -14; width: 3; height: 28; rotation: 45; antialiasing: true; color: Theme.text }
            }
        }
        Rectangle { y: -1; width: line.width; height: 2; antialiasing: Theme.wide; color: Theme.text }
    }
    // A gap in the line for a text, which may also be upright.
    component Gap: Rectangle {
        id: gap
        readonly property Item inner: children[0] ?? null
        readonly property bool upright: inner !== null && inner.rotation % 180 !== 0
        anchors.centerIn: parent
        width: inner === null ? 0 : (upright ? inner.height : inner.width) + 24
        height: inner === null ? 0 : (upright ? inner.width : inner.height) + 24
        color: Theme.paper
        onInnerChanged: if (inner) inner.anchors.centerIn = gap
    }

    Line { y: -root.distance; width: root.width; distance: root.distance }
    Line { x: -root.distanceDown; y: root.height; width: root.height; distance: root.distanceDown; rotation: -90; transformOrigin: Item.TopLeft }
    Item { y: -root.distance; width: root.width; Gap { id: across } }
    Item { x: -root.distanceDown; height: root.height; Gap { id: down } }
}
