import QtQuick
import Stone

ItemDazIdeBase {
    id: root
    implicitWidth: 288
    implicitHeight: bottom.y + bottom.height
    width: implicitWidth; height: implicitHeight

    UIButtonBase {
        id: thumb
        objectName: "Thumb"
        width: root.width; height: width
        opacity: pressed ? 0.8 : 1
        UIRawImage { objectName: "RawImage"; anchors.fill: parent; radius: Theme.radiusSmall; outlined: true }
    }
    Column {
        id: bottom
        objectName: "Bottom"
        y: thumb.height + 16
        width: root.width
        Label { objectName: "Name"; width: parent.width; bold: true }
        Label { objectName: "Number"; width: parent.width; size: 24; color: Theme.text2 }
        Label { objectName: "Specs"; width: parent.width; size: 24; color: Theme.text2 }
        Label { objectName: "Color"; width: parent.width; size: 24; color: Theme.text2 }
        Label { objectName: "Retailprice"; width: parent.width; size: 24; topPadding: 6; bottomPadding: 18 }
    }
}
