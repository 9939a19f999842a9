import QtQuick
import QtQuick.Shapes
import Stone

// The place of a stone that is still missing.
Rectangle {
    id: root
    property bool lit: false  // one is held over it
    color: Theme.blank
    Shape {
        anchors.fill: parent
        ShapePath {
            strokeColor: root.lit ? Theme.teal : Theme.off; strokeWidth: 3; strokeStyle: ShapePath.DashLine; dashPattern: [5, 4]; fillColor: "transparent"
            // Each side begins at its upper or left end, so that pieces side by side share their dashes.
            PathSvg { path: `M1 1H${root.width - 1}M1 1V${root.height - 1}M${root.width - 1} 1V${root.height - 1}M1 ${root.height - 1}H${root.width - 1}` }
        }
    }
}
