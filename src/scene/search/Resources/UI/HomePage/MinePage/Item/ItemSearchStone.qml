import QtQuick
import Stone

ItemSearchStoneBase {
    id: root
    property bool best: false  // the most similar of all
    implicitWidth: 448
    implicitHeight: 460
    width: implicitWidth; height: implicitHeight

    UIButtonBase {
        objectName: "Bg"
        width: root.width; height: 347
        opacity: pressed ? 0.8 : 1
        UIRawImage { objectName: "Image"; anchors.fill: parent; radius: Theme.radiusSmall; outlined: true }
    }
    Column {
        y: 363
        width: root.width
        Label { id: name; objectName: "StoneName"; visible: text !== ""; width: parent.width; bold: true; color: root.best ? Theme.teal : Theme.text }
        Label {
            objectName: "Similarity"
            width: parent.width
            size: 24; color: root.best ? Theme.teal : name.visible ? Theme.text2 : Theme.text
            wrapMode: Text.WrapAnywhere; maximumLineCount: 2
        }
    }
}
