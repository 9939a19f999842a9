import QtQuick
import QtQuick.Shapes
import Stone

// A turning ring: something is under way and its end is unknown.
Item {
    id: root
    property color color: Theme.teal
    property int size: 44
    width: size
    height: size

    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: "transparent"
        border { width: Math.max(3, root.size / 11); color: Qt.alpha(root.color, 0.25) }
    }
    Shape {
        anchors.fill: parent
        layer { enabled: true; samples: 4; smooth: true }
        ShapePath {
            strokeColor: root.color
            strokeWidth: Math.max(3, root.size / 11)
            fillColor: "transparent"
            capStyle: ShapePath.RoundCap
            PathAngleArc {
                centerX: root.size / 2; centerY: root.size / 2
                radiusX: (root.size - Math.max(3, root.size / 11)) / 2; radiusY: radiusX
                startAngle: -90; sweepAngle: 130
            }
        }
        RotationAnimation on rotation { from: 0; to: 360; duration: 900; loops: Animation.Infinite; running: root.visible }
    }
}
