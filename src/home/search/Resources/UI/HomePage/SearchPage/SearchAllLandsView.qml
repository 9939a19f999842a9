import QtQuick
import Stone

FoundStonesBase {
    readonly property bool paintings: true
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        columns: 3
        cell: ItemStoneProduct { width: 608; pictureHeight: 456; height: 590 }
    }
    ResultTop { title: "全部山水画" }
}
