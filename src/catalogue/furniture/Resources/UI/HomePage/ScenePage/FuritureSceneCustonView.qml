import QtQuick
import Stone

FuritureSceneCustonBase {
    id: root
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    SceneList {
        emptyIcon: "chair"
        emptyText: "还没有这类家具"
        head: Item {
            width: root.width; height: 128
            MenuBar { objectName: "Type"; x: 208; y: 36; width: parent.width - x - Theme.margin; scroll: true }
        }
    }
    IconButton { objectName: "BackBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
}
