import QtQuick
import Stone

// A bar that floats over a room, with one group of tools. `horizontal` is set for the bar at the foot.
Card {
    default property alias tools: tools.data
    property bool horizontal: false
    depth: "floating"
    // The size does not tell whether the bar is empty: the grid keeps the size of what it showed last.
    opacity: tools.visibleChildren.length > 0 ? 1 : 0
    width: tools.width + 16
    height: tools.height + 16
    Grid {
        id: tools
        x: 8; y: 8
        columns: parent.horizontal ? children.length : 1
    }
}
