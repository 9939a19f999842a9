import QtQuick
import Stone

// The finger holds its lower right corner; its middle is the place where the stone falls.
DraggingRaycast {
    Card {
        enabled: false  // fingers reach what lies below
        depth: "floating"
        radius: 12
        x: -99 - width / 2; y: -101 - height / 2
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
