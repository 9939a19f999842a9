import QtQuick
import Stone

// Hangs on the left edge of a panel and slides it in and out. With `onScreen`, for the time while the panel is away, it
// hangs on the left edge of the screen.
UIButtonBase {
    id: root
    property alias icon: icon.name
    property bool onScreen: false
    x: onScreen ? 0 : -width; y: (parent.height - height) / 2
    width: 56; height: 136
    touchMargin: 16
    Card {
        x: root.onScreen ? -radius : 0
        width: parent.width + radius; height: parent.height
        depth: "floating"
        color: root.pressed ? Theme.sunk : Theme.card
    }
    Icon { id: icon; anchors.centerIn: parent }
}
