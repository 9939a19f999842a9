import QtQuick
import Stone

// The stone falls where the middle of this picture is. Over a room, the finger holds the picture's lower right corner.
DraggingRaycast {
    id: root
    Card {
        enabled: false  // fingers reach what lies below
        depth: "floating"
        radius: 12
        x: root.middle.x - width / 2; y: root.middle.y - height / 2
        width: 190; height: 190
        UIRawImage { objectName: "Image"; anchors { fill: parent; margins: 6 } radius: Theme.radiusSmall }
        Rectangle {
            anchors.centerIn: parent
            width: 60; height: 60; radius: 30
            color: "#99171411"
            Icon { anchors.centerIn: parent; name: "my_location"; color: "white" }
        }
    }
}
