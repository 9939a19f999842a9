import QtQuick
import Stone

// White, with a shadow; `depth` "floating" for bars over a room.
Rectangle {
    property alias depth: shadow.depth
    radius: depth === "floating" ? Theme.radiusBar : Theme.radius
    color: Theme.card
    Shadow { id: shadow }
}
