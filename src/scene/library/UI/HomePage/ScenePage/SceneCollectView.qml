import QtQuick
import Stone

SceneCollectBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        columns: 4; margin: 24; gap: 40
        cell: ItemScene { width: 470; height: 512 }
        emptyIcon: "favorite_border"
        emptyText: "还没有收藏的场景"
        emptyHint: "点一下场景上的心形即可收藏"
    }
}
