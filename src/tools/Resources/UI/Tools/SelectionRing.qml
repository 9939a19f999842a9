import QtQuick
import Stone

// A ring round a selected item, at a distance of 4: `SelectionRing { visible: root.checked }`.
Rectangle {
    anchors { fill: parent; margins: -8 }
    radius: Theme.radiusSmall + 8
    color: "transparent"
    border { width: 4; color: Theme.teal }
}
