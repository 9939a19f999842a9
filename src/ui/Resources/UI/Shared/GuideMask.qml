import QtQuick
import Stone

GuideMaskBase {
    id: root
    clip: true
    // The frame around the hole covers the rest of the page.
    Rectangle {
        readonly property int frame: 4096
        x: root.hole.x - frame; y: root.hole.y - frame
        width: root.hole.width + 2 * frame; height: root.hole.height + 2 * frame
        radius: frame + (root.round ? root.hole.width / 2 : Theme.radius)
        color: "transparent"
        border { width: frame; color: Theme.dim }
    }
}
