import QtQuick
import Stone

StoneBatchDownBase {
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        columns: 4
        cell: ItemStoneProduct { width: 448; pictureHeight: 368; height: implicitHeight + 34 }
        emptyIcon: "download_done"
        emptyText: "石材都已下载"
    }
    Item {
        objectName: "TopMenu"
        x: Theme.margin; y: 24
        width: parent.width - 2 * x; height: 88
        IconButton { objectName: "BackBtn"; icon: "arrow_back" }
        Label { x: 120; height: parent.height; text: "批量下载"; size: 44; bold: true }
        UIButton { objectName: "DownBatchBtn"; x: parent.width - width; width: 240; kind: "main"; icon: "download"; text: "下载" }
    }
}
