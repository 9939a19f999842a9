import QtQuick
import Stone

// The list lies below the tabs of the gallery.
MineShareCaseListBase {
    id: root
    property string kind  // the text of its tab
    anchors { fill: parent; leftMargin: 560; bottomMargin: Theme.menuFoot }
    UIButton { objectName: "BatchShareBtn"; x: parent.width - width - 20; y: 24; kind: "main"; icon: "share"; text: "组合分享" }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        columns: 3; margin: 19; gap: 20
        optionsShown: false
        cell: ItemShareScene {}
        emptyIcon: "photo_library"; emptyText: root.kind + "还没有分享图"; emptyHint: "在场景里点分享即可生成"
    }
}
