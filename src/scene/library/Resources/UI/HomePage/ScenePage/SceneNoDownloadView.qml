import QtQuick
import Stone

SceneNoDownloadBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        emptyIcon: "download_done"; emptyText: "场景都已下载"
        options: OptionRows {
            more: "Type"
            MenuBar { objectName: "Order"; x: 24; y: 20; width: download.x - x - 16; scroll: true; onCard: true }
            IconButton { id: download; objectName: "DownloadBtn"; x: parent.width - width - 12; y: 8; icon: "download"; plain: true }
        }
    }
}
