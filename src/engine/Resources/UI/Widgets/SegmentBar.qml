import QtQuick
import Stone

// A white bar of segments, one of which is on.
ToggleGroup {
    default property alias segments: row.data
    property alias depth: card.depth
    width: row.width + 16
    height: row.height + 16
    Card { id: card; anchors.fill: parent }
    Row { id: row; x: 8; y: 8 }
}
