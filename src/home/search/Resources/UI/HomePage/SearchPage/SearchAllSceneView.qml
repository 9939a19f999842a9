import QtQuick
import Stone

FoundScenesBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        rowGap: 23.6
        cell: ItemScene { low: true }
    }
    ResultTop { title: "全部场景" }
}
