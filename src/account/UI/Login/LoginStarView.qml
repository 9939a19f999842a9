import QtQuick
import Stone

LoginStarBase {
    anchors.fill: parent

    Picture { anchors.fill: parent; icon: ""; source: ":/Launch/loading-1.jpg"; color: Theme.graphite }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 520
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: "#CC171411" }
        }
    }
    Column {
        x: Theme.margin
        anchors { bottom: parent.bottom; bottomMargin: 240 }
        spacing: 12
        Label { text: "石间"; size: 64; bold: true; color: "white" }
        Label { text: "让每一块石材，先在空间里看见"; size: 34; color: "#D8D2C9" }
    }
    ProgressLine {
        objectName: "Slider"
        x: Theme.margin
        anchors { bottom: parent.bottom; bottomMargin: 80 }
        width: parent.width - 2 * x
        trackColor: "#40FFFFFF"
        NumberAnimation on value { from: 0; to: 1; duration: 3000 }
    }
}
