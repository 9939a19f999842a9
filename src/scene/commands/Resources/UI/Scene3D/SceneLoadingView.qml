import QtQuick
import Stone

SceneLoadingBase {
    id: root
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper }
    Item {
        objectName: "SceneLoadingPannel"
        anchors.fill: parent
        LoadServerImage { objectName: "BannerImage"; anchors.fill: parent; icon: "view_in_ar" }
    }
    ProgressLine {
        objectName: "Slider"
        x: Theme.margin
        anchors { bottom: parent.bottom; bottomMargin: 40 }
        width: parent.width - 2 * x
        trackColor: Theme.track
        value: root.percent / 100
    }
}
