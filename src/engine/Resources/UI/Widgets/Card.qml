import QtQuick
import Stone

// A white box with a shadow. `depth` is "floating" for bars over a room.
Rectangle {
    property alias depth: shadow.depth
    radius: depth === "floating" ? Theme.radiusBar : Theme.radius
    color: Theme.card
    Shadow { id: shadow }
}
