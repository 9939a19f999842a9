import QtQuick
import QtQuick.Shapes
import Stone

// Shows progress over a picture: a ring round the percentage.
Rectangle {
    id: root
    property real position: 0
    width: 92; height: 92; radius: 46
    color: "white"
    Shape {
        anchors.fill: parent
        layer { enabled: true; samples: 4; smooth: true }
        ShapePath {
            strokeColor: Theme.line; strokeWidth: 8; fillColor: "transparent"
            PathAngleArc { centerX: 46; centerY: 46; radiusX: 38; radiusY: 38; sweepAngle: 360 }
        }
        ShapePath {
            strokeColor: Theme.teal; strokeWidth: 8; fillColor: "transparent"; capStyle: ShapePath.RoundCap
            PathAngleArc { centerX: 46; centerY: 46; radiusX: 38; radiusY: 38; startAngle: -90; sweepAngle: 360 * root.position }
        }
    }
    Label { objectName: "Text"; anchors.centerIn: parent; text: Math.floor(root.position * 100) + "%"; size: 24 }
}
