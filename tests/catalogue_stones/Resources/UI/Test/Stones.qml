import QtQuick
import Stone

Rectangle {
    width: 2048; height: 1536
    color: Theme.paper
    CellList { objectName: "List"; anchors.fill: parent; columns: 6; gap: 32; cell: ItemStoneProduct {} }
}
