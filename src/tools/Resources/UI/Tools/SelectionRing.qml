import QtQuick
import Stone

// Round what is selected, 4 away from it: `SelectionRing { visible: root.checked }`.
Rectangle {
    anchors { fill: parent; margins: -8 }
    radius: Theme.radiusSmall + 8
    color: "transparent"
    border { width: 4; color: Theme.teal }
}
