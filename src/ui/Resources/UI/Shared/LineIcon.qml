import QtQuick
import QtQuick.Shapes
import Stone

// A line drawing, where the icon font has no fitting icon. `path` is written as in SVG, 44 wide and high.
Item {
    id: root
    property string path
    property color color: Theme.text
    property int size: 44
    width: size
    height: size

    Shape {
        width: 44; height: 44
        scale: root.size / 44
        transformOrigin: Item.TopLeft
        layer { enabled: true; samples: 4; smooth: true; textureSize: Qt.size(88, 88) }
        ShapePath {
            strokeColor: root.color
            strokeWidth: 3
            fillColor: "transparent"
            capStyle: ShapePath.RoundCap
            joinStyle: ShapePath.RoundJoin
            PathSvg { path: root.path }
        }
    }
}
