import QtQuick
import Stone

StoneCollectLandscapeBase {
    id: root
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        visible: root.filled
        cell: ItemDazIde { width: 352 }
        emptyText: "没有找到相关岩板"
        emptyHint: "换个词再试试"
    }
    Spinner { anchors.centerIn: parent; visible: !root.filled && !late.visible }
    LateHint { id: late; anchors.centerIn: parent; waiting: !root.filled; text: "岩板还没有载入"; onRetry: root.retry() }
    PageTop {}
}
