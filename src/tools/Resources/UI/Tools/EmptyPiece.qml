import QtQuick
import QtQuick.Shapes
import Stone

// Marks the place of a stone that is still missing.
Rectangle {
    id: root
    property bool lit: false  // the user holds a stone over it
    color: Theme.blank
    Shape {
        anchors.fill: parent
        ShapePath {
            strokeColor: root.lit ? Theme.teal : Theme.off; strokeWidth: 3; strokeStyle: ShapePath.DashLine; dashPattern: [5, 4]; fillColor: "transparent"
            // Each side is drawn from its upper or left end, so that the dashes of pieces side by side lie on each
            // other.
            PathSvg { path: `M1 1H${root.width - 1}M1 1V${root.height - 1}M${root.width - 1} 1V${root.height - 1}M1 ${root.height - 1}H${root.width - 1}` }
        }
    }
}
