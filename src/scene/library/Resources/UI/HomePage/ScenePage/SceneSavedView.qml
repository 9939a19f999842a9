import QtQuick
import Stone

SceneSavedBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        columns: 4
        cell: ItemScene { width: 448; height: 608 }
        emptyIcon: optionsShown ? "search_off" : "bookmark_border"
        emptyText: optionsShown ? "没有符合条件的方案" : "还没有保存的方案"
        emptyHint: optionsShown ? "换一个风格试试" : "在场景中保存的方案会出现在这里"
        options: [
            MenuBar { objectName: "Style"; x: 24; y: 20; width: buttons.x - x - 16; scroll: true; onCard: true },
            Row {
                id: buttons
                x: parent.width - width - 12; y: 8
                IconButton { objectName: "FilterBtn"; icon: "tune"; plain: true }
                IconButton { objectName: "DownBathBtn"; icon: "checklist"; plain: true }
            },
            Item { width: 1; height: 104 }
        ]
    }
}
