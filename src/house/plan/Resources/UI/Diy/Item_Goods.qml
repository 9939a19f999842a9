import QtQuick
import Stone

Item_GoodsBase {
    id: root
    property alias text: label.text
    width: 136; height: 176

    UIButtonBase {
        anchors.fill: parent
        Rectangle { anchors.fill: parent; radius: Theme.radius; color: root.dragging ? Theme.tealWash : Theme.paper }
    }
    Picture {
        objectName: "Image"
        x: 10; y: 12
        width: 116; height: 112
        color: "transparent"
        fit: PictureBase.Contain
    }
    Label {
        id: label
        y: 130; width: parent.width
        horizontalAlignment: Text.AlignHCenter
        size: 24
        bold: root.dragging
        color: root.dragging ? Theme.teal : Theme.text
    }
}
