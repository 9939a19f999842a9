import QtQuick
import Stone

// Makes everything pale except for the part `kept`:
// `CutAway { anchors.fill: slab; kept: Qt.rect(frame.x, frame.y, frame.width, frame.height) }`.
Item {
    id: root
    property rect kept
    property color color: Qt.alpha(Theme.paper, 0.62)
    Rectangle { width: root.width; height: root.kept.y; color: root.color }
    Rectangle { y: root.kept.bottom; width: root.width; height: root.height - y; color: root.color }
    Rectangle { y: root.kept.y; width: root.kept.x; height: root.kept.height; color: root.color }
    Rectangle { x: root.kept.right; y: root.kept.y; width: root.width - x; height: root.kept.height; color: root.color }
}
