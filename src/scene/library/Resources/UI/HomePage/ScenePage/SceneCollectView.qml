import QtQuick
import Stone

SceneCollectBase {
    id: root
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneList {
        columns: 4
        cell: ItemScene { width: 448; height: 608 }
        awaits: "third_private/scenecollection"
        emptyIcon: "favorite_border"
        emptyText: "还没有收藏的场景"
        emptyHint: "点一下场景上的心形即可收藏"
        head: Item {
            width: root.width; height: Theme.touch
            IconButton { objectName: "DownBathBtn"; x: parent.width - width - Theme.margin; icon: "checklist"; plain: true }
        }
    }
}
