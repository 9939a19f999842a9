import QtQuick
import Stone

MineShareCaseBase {
    anchors { fill: parent; leftMargin: 560; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ShareTop { id: top }
    UIButton { objectName: "BatchShareBtn"; x: parent.width - width - 20; y: 24; kind: "main"; icon: "share"; text: "组合分享" }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: top.height }
        columns: 3; margin: 19; gap: 20
        optionsShown: false
        cell: ItemShareScene {}
        emptyIcon: "photo_library"; emptyText: "还没有分享图"; emptyHint: "在场景里点分享即可生成"
    }
}
