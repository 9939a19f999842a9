import QtQuick
import Stone

SceneDownloadedBackWallBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        emptyText: "没有符合条件的背景墙"
        emptyHint: "换一个风格、尺寸或类型试试"
        options: OptionRows {
            more: "Type"
            MenuBar { objectName: "Style"; x: 24; y: 20; width: (parent.width - 96) / 2; scroll: true; onCard: true }
            MenuBar { objectName: "Class"; x: parent.width / 2 + 24; y: 20; width: (parent.width - 96) / 2; scroll: true; onCard: true }
        }
    }
}
