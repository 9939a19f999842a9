import QtQuick
import Stone

StoneOrderSelfBase {
    id: root
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors.fill: parent
        columns: 3
        cell: ItemStoneProduct { width: 608; pictureHeight: 456; height: 612 }
        topAt: 3000
        emptyIcon: "receipt_long"
        emptyText: "预定的山水画已经下架"
        head: Item { width: root.width; height: 112 }
    }
    PageTop { y: 12; title: "我的预定" }
}
