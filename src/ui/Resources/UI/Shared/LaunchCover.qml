import QtQuick
import Stone

// The common part of the launch page and the splash page, so that the one turns into the other without a break.
Item {
    default property alias picture: picture.data  // stands in the place of the built-in one
    anchors.fill: parent
    Picture { objectName: "bgImg"; anchors.fill: parent; icon: ""; source: ":/Launch/loading-1.jpg"; color: Theme.graphite }
    Item { id: picture; anchors.fill: parent }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 520
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.7; color: "#CC171411" }
            GradientStop { position: 0.9; color: Theme.night }
        }
    }
    Column {
        x: Theme.margin
        anchors { bottom: parent.bottom; bottomMargin: 240 }
        spacing: 12
        Label { text: "石间"; size: 64; bold: true; color: "white" }
        Label { text: "让每一块石材，先在空间里看见"; size: 34; color: Theme.sand }
    }
}
