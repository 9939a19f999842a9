import QtQuick
import Stone

// Tools that float over a room: one bar a group of tools. `horizontal` for the one at the foot.
Card {
    default property alias tools: tools.data
    property bool horizontal: false
    depth: "floating"
    opacity: tools.visibleChildren.length > 0 ? 1 : 0  // not by its size: the grid keeps that of what it showed last
    width: tools.width + 16
    height: tools.height + 16
    Grid {
        id: tools
        x: 8; y: 8
        columns: parent.horizontal ? children.length : 1
    }
}
