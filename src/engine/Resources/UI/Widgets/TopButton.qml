import QtQuick
import Stone

// Back to the top of a long page.
UIButtonBase {
    id: root
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch
    Card { anchors.fill: parent; depth: "floating"; color: root.pressed ? Theme.sunk : Theme.card }
    Icon { anchors.centerIn: parent; name: "arrow_upward" }
}
