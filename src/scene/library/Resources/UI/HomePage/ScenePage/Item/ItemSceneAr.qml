import QtQuick
import Stone

ItemSceneArBase {
    id: root
    property bool empty: false  // an empty place, without a template
    implicitWidth: 440; implicitHeight: 440
    width: implicitWidth; height: implicitHeight

    Rectangle {
        visible: root.empty
        anchors.fill: parent
        radius: Theme.radius
        color: Theme.sunk
        Icon { anchors.centerIn: parent; name: "view_in_ar"; size: 80; color: Theme.placeholderIcon }
    }
    Item {
        visible: !root.empty
        anchors.fill: parent
        Card { anchors.fill: parent }
        UIRawImage {
            objectName: "RawImage"
            width: parent.width; height: 330
            icon: "view_in_ar"
            radius: Theme.radius; squareFoot: true
            UIButtonBase { objectName: "Button"; anchors.fill: parent; onClicked: root.Open() }
        }
        DownloadProgress { objectName: "Slider_download"; width: parent.width; height: 330 }
        Item {
            objectName: "Info"
            y: 330
            width: parent.width; height: 110
            Label { objectName: "Name"; x: 24; y: 14; width: 240; size: 28; bold: true }
            Label { objectName: "NoText"; x: 24; y: 58; width: 240; size: 24; color: Theme.text2 }
            UIButtonBase {
                id: download
                objectName: "DownloadBtn"
                x: parent.width - width - 20; y: 23
                width: 136; height: 64; touchMargin: 12
                onClicked: root.Download()
                Rectangle {
                    anchors.fill: parent
                    radius: Theme.radius
                    color: download.pressed || !download.interactable ? Theme.sunk : Theme.card
                    border { width: download.interactable ? 2 : 0; color: Theme.border }
                }
                Label { anchors.centerIn: parent; text: download.text; size: 28; color: download.interactable ? Theme.teal : "#636363" }
            }
        }
        // Far from the download button, which goes when this one comes: a second tap there must not delete.
        IconButton { objectName: "DeleteBtn"; x: parent.width - width - 12; y: 12; icon: "delete_outline"; size: 40; onClicked: root.Delete() }
    }
}
