import QtQuick
import Stone

Rectangle {
    width: 2048; height: 1536
    color: Theme.paper
    CellList { objectName: "List"; anchors.fill: parent; cell: ItemStoneProduct { width: 352; pictureHeight: 316 } }
}
