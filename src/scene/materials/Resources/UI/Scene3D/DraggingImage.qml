import QtQuick
import Stone

// Its middle is the place where the stone falls. Over a room the finger holds its lower right corner.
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
