import QtQuick
import Stone

SceneNoDownloadBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        emptyIcon: "download_done"; emptyText: "场景都已下载"
        options: [
            MenuBar { objectName: "Order"; x: 24; y: 20; width: download.x - x - 16; scroll: true; onCard: true },
            IconButton { id: download; objectName: "DownloadBtn"; x: parent.width - width - 12; y: 8; icon: "download"; plain: true },
            Rectangle { x: 24; y: 104; width: parent.width - 48; height: 2; color: Theme.lineInCard },
            MenuBar { objectName: "Type"; x: 24; y: 126; width: parent.width - 48; height: implicitHeight; expandable: true; onCard: true }
        ]
    }
}
