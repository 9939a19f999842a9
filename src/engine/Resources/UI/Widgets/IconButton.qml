import QtQuick
import Stone

// A square button with an icon: white with a border, for pages; paper without a border if `onCard`; no box at all if
// `plain`.
UIButtonBase {
    id: root
    property string icon
    property string badge
    property bool plain: false
    property bool onCard: false
    property int size: 44
    property color ink: interactable ? Theme.text : Theme.off

    implicitWidth: Theme.touch
    implicitHeight: Theme.touch

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.pressed ? Theme.sunk : root.plain ? "transparent" : root.onCard ? Theme.paper : Theme.card
        border { width: root.plain || root.onCard ? 0 : 2; color: Theme.line }
    }
    Icon { anchors.centerIn: parent; name: root.icon; size: root.size; color: root.ink; visible: !root.busy }
    Loader { anchors.centerIn: parent; active: root.busy; sourceComponent: Spinner { color: Theme.text2 } }
    Loader {
        active: root.badge !== ""
        x: parent.width / 2 + 10; y: parent.height / 2 - 34
        sourceComponent: Badge { text: root.badge }
    }
}
