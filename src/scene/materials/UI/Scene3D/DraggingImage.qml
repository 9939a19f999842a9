import QtQuick
import Stone

// The finger holds its lower right corner; its middle is the place where the stone falls.
DraggingRaycast {
    Card {
        depth: "floating"
        radius: 12
        x: -99 - width / 2; y: -101 - height / 2
        width: 190; height: 190
        UIRawImage { objectName: "Image"; anchors { fill: parent; margins: 6 } radius: Theme.radiusSmall }
        Icon { anchors.centerIn: parent; name: "my_location"; size: 52; color: "white"; style: Text.Outline; styleColor: "#99000000" }
    }
}
