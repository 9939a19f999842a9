import QtQuick
import Stone

FoundStonesBase {
    readonly property bool filtered: true
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 216 }
        cell: ItemStoneProduct { width: 352; pictureHeight: 352; height: 550 }
        emptyText: "没有符合条件的石材"
        emptyHint: "去掉一个条件再看看"
    }
    FilterTop {}
}
