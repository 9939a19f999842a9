import QtQuick
import Stone

FoundStonesBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        cell: ItemStoneProduct { width: 352; pictureHeight: 352; height: 550 }
    }
    ResultTop { title: "全部石材" }
}
