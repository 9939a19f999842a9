import QtQuick
import Stone

SceneCustomBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneCustomList {
        online: false
        columns: 4
        cell: ItemScene { width: 448; height: 608 }
    }
}
