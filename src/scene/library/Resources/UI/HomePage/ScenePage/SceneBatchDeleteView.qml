import QtQuick
import Stone

SceneBatchDeleteBase {
    anchors.fill: parent
    SceneBatch {
        title: "已下载场景管理"
        selectText: "全选"
        startText: "删除"; startIcon: "delete_outline"
        list { emptyIcon: "view_in_ar"; emptyText: "没有已下载的场景" }
        options: MenuBar { objectName: "Type"; x: 24; y: 20; width: parent.width - 48; height: implicitHeight; expandable: true; onCard: true }
    }
}
