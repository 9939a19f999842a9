import QtQuick
import Stone

LoginStarBase {
    anchors.fill: parent

    LaunchCover {
        LoadServerImage {
            anchors.fill: parent
            url: "banner/loading-1.jpg"; delLanch: true
            opacity: status === PictureBase.Ready ? 1 : 0
        }
    }
    ProgressLine {
        objectName: "Slider"
        x: Theme.margin
        anchors { bottom: parent.bottom; bottomMargin: 80 }
        width: parent.width - 2 * x
        trackColor: Theme.track
        NumberAnimation on value { from: 0; to: 1; duration: 3000 }
    }
}
