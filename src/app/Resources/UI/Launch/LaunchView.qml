import QtQuick
import Stone

LaunchBase {
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.graphite
        // Keeps taps from the pages below until these are ready.
        MouseArea { anchors.fill: parent }
    }
    LaunchCover {}
    Column {
        x: Theme.margin
        width: parent.width - 2 * x
        anchors { bottom: parent.bottom; bottomMargin: 80 }
        spacing: 20
        Label { objectName: "loadedText"; size: 26; height: 40; color: Theme.sand }
        ProgressLine { objectName: "progress"; width: parent.width; trackColor: Theme.track }
    }
}
