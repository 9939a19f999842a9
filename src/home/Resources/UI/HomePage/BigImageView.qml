import QtQuick
import Stone

BigImageBase {
    id: root
    property bool waiting: true
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.night }
    Item {
        objectName: "Image"
        PictureBase { id: small; objectName: "Small"; anchors.fill: parent; color: "transparent" }
        PictureBase { objectName: "Whole"; anchors.fill: parent; color: "transparent" }
    }
    Spinner { anchors.centerIn: parent; visible: root.waiting && small.status !== PictureBase.Ready; color: "white"; size: 64 }
    UIButtonBase { objectName: "CloseBtn"; anchors.fill: parent }
}
