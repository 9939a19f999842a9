import QtQuick
import Stone

MineShareLogBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ShareTop { id: top }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: top.height }
        columns: 3; margin: 25; gap: 24
        optionsShown: false
        cell: ItemShareLog {}
        emptyIcon: "history"; emptyText: "还没有分享记录"; emptyHint: "分享过的方案会出现在这里"
    }
}
