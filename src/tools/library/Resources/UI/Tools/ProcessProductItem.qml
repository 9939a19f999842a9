import QtQuick
import Stone

ProcessItemBase {
    id: root
    width: 352; height: 460

    Card { anchors.fill: parent }
    UIRawImage {
        objectName: "Img"
        width: 352; height: 352; radius: Theme.radius; icon: "water_drop"
        opacity: root.here || root.progress >= 0 ? 1 : 0.55
    }
    UIButtonBase { objectName: "Btn_Img"; width: 352; height: 352; onClicked: root.OnClick() }
    Mark { objectName: "CAD"; x: 16; y: 16; kind: "feature"; text: "CAD"; visible: root.drawn }
    ProgressLine { visible: root.progress >= 0; x: 20; y: 328; width: 312; position: root.progress }
    UIButtonBase {
        objectName: "Btn_download"
        visible: !root.here && root.progress < 0
        x: 256; y: 256; width: 88; height: 88
        onClicked: root.OnDownload()
        Rectangle {
            anchors.centerIn: parent
            width: 72; height: 72; radius: 36; color: Theme.graphite
            Icon { anchors.centerIn: parent; name: "download"; color: "white" }
        }
    }
    UIButtonBase {
        objectName: "Btn_Delete"
        visible: root.deletable
        x: 256; y: 8; width: 88; height: 88
        onClicked: root.OnDelete()
        Rectangle {
            anchors.centerIn: parent
            width: 72; height: 72; radius: 36; color: "white"
            Icon { anchors.centerIn: parent; name: "delete_outline" }
        }
    }
    Label { objectName: "Text_Name"; x: 24; y: 368; width: 230; text: root.name; size: 28; bold: true }
    Label { x: 24; y: 410; text: root.size.width + " × " + root.size.height; size: 24; color: Theme.text2 }
    UIButtonBase {
        objectName: "Btn_Collect"
        x: 256; y: 362; width: 88; height: 88
        onClicked: root.OnCollect(!root.collected)
        Icon { anchors.centerIn: parent; name: root.collected ? "favorite" : "favorite_border"; color: root.collected ? Theme.teal : Theme.text }
    }
}
