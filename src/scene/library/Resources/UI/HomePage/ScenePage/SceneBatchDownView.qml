import QtQuick
import Stone

SceneBatchDownBase {
    anchors.fill: parent
    SceneBatch {
        title: "批量下载"
        selectText: "选择本屏"
        startText: "下载"; startIcon: "download"
        list { emptyIcon: "download_done"; emptyText: "场景都已下载" }
        options: OptionRows {
            more: "Type"
            MenuBar { objectName: "Order"; x: 24; y: 20; width: tasks.x - x - 24; scroll: true; onCard: true }
            UIButton {
                id: tasks
                objectName: "DownTaskBtn"
                x: parent.width - width; y: 8
                kind: "quiet"; icon: "downloading"; text: "下载任务"
                Rectangle { objectName: "NewMask"; x: parent.width - 36; y: 14; width: 18; height: 18; radius: 9; color: Theme.red }
            }
        }
    }
}
