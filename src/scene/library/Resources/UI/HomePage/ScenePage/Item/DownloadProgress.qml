import QtQuick
import Stone

// Shows at the foot of a picture how much has been downloaded.
Item {
    id: root
    property string text
    property real position: 0
    Rectangle {
        y: parent.height - height
        width: parent.width; height: 112
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: "#B3000000" }
        }
        Label { x: 20; y: 46; text: root.text; size: 24; color: "white" }
        ProgressLine { x: 20; y: 86; width: parent.width - 40; position: root.position; trackColor: "#66FFFFFF" }
    }
}
