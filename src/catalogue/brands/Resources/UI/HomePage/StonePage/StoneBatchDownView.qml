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
    PageTop {
        title: "批量下载"
        UIButton { objectName: "DownBatchBtn"; x: parent.width - width; width: 240; kind: "main"; icon: "download"; text: "下载" }
    }
}
