import QtQuick
import Stone

PieceItemBase {
    id: root
    property bool lit: false  // the user holds a stone over it

    Item {
        anchors.fill: parent
        clip: !root.whole
        EmptyPiece { anchors.fill: parent; visible: !root.filled }
        Item {
            id: holder
            visible: root.filled
            x: root.holder.x; y: root.holder.y
            width: root.holder.width; height: root.holder.height
            opacity: root.whole ? 0.5 : 1
            scale: root.zoom
            Item {
                readonly property bool across: root.quarters % 2 === 1
                anchors.fill: parent
                transform: Scale { origin.x: holder.width / 2; xScale: root.mirrored ? -1 : 1 }
                Picture {
                    objectName: "Picture"
                    anchors.centerIn: parent
                    width: parent.across ? parent.height : parent.width; height: parent.across ? parent.width : parent.height
                    rotation: 90 * root.quarters
                }
            }
        }
    }
    Rectangle {
        anchors.fill: parent
        visible: root.selected || root.lit
        color: "transparent"
        border { width: 6; color: Theme.teal }
        Rectangle { anchors { fill: parent; margins: 6 } color: "transparent"; border { width: 3; color: "white" } }
    }
}
