import QtQuick
import Stone

GuideMaskBase {
    id: root
    // The frame around the hole covers the rest of the page. Only the dark is cut off at the edges of the mask: items
    // above it can be pressed, also over the hole.
    Item {
        anchors.fill: parent
        clip: true
        Rectangle {
            readonly property int frame: 4096
            x: root.hole.x - frame; y: root.hole.y - frame
            width: root.hole.width + 2 * frame; height: root.hole.height + 2 * frame
            radius: frame + (root.round ? root.hole.width / 2 : Theme.radius)
            color: "transparent"
            border { width: frame; color: Theme.dim }
        }
        // A rim, without which a dark control would drown in the dark; a room or a page needs none.
        Rectangle {
            visible: root.hole.width < root.width / 2
            readonly property int rim: 6
            x: root.hole.x - rim; y: root.hole.y - rim
            width: root.hole.width + 2 * rim; height: root.hole.height + 2 * rim
            radius: rim + (root.round ? root.hole.width / 2 : Theme.radius)
            color: "transparent"
            border { width: rim; color: Theme.card }
        }
    }
}
