import QtQuick
import Stone

ItemProcessProdcutSelectBase {
    id: root
    width: 151; height: 193

    Item {
        objectName: "Thumb"
        width: 151; height: 151
        Rectangle {
            anchors.fill: parent
            radius: Theme.radiusSmall
            color: root.marker
            border { width: 2; color: Theme.line }
            visible: !root.filled
        }
        UIRawImage {
            objectName: "RawImage"
            anchors.fill: parent
            radius: Theme.radiusSmall; outlined: true
            visible: root.filled
        }
        SelectionRing { visible: root.checked || root.lit }
    }
    Rectangle {
        x: 8; y: 8; width: 64; height: 64; radius: Theme.radiusSmall
        color: Theme.card
        visible: mark.status !== PictureBase.Empty
        PictureBase { id: mark; objectName: "Mark"; anchors { fill: parent; margins: 6 } color: "transparent" }
    }
    Label {
        objectName: "Text"
        y: 159; width: parent.width
        text: root.text
        size: 24; bold: root.checked
        color: root.checked ? Theme.teal : Theme.text
        horizontalAlignment: Text.AlignHCenter
    }
}
