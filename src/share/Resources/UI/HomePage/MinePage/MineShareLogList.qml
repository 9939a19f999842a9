import QtQuick
import Stone

// One of the two lists of shares. It leaves room for the tabs above.
MineShareLogListBase {
    id: root
    property string kind  // the text of its tab
    anchors.fill: parent
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        columns: 3; margin: 25; gap: 24
        optionsShown: false
        cell: ItemShareLog {}
        awaits: "ThirdPrivate/shareloglist"
        emptyIcon: "history"; emptyText: root.kind + "还没有分享记录"; emptyHint: "分享过的方案会出现在这里"
    }
}
