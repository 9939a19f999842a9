import QtQuick
import Stone

SceneDownloadedNewBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        emptyText: "没有符合条件的场景"
        emptyHint: "换一个风格或空间试试"
        options: OptionRows {
            more: "Type"
            MenuBar { objectName: "Style"; x: 24; y: 20; width: buttons.x - x - 16; scroll: true; onCard: true }
            Row {
                id: buttons
                x: parent.width - width - 12; y: 8
                IconButton { objectName: "FilterBtn"; icon: "tune"; plain: true }
                IconButton { objectName: "DownloadBtn"; icon: "download"; plain: true }
                IconButton { objectName: "DownBathBtn"; icon: "checklist"; plain: true }
            }
        }
    }
}
