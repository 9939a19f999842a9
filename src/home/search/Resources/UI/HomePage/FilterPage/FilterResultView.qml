import QtQuick
import Stone

FoundScenesBase {
    id: root
    readonly property bool filtered: true
    property bool empty: false
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 216 }
        visible: !root.empty
        rowGap: 23.6
        cell: ItemScene { low: true }
        emptyText: "没有符合条件的场景"
        emptyHint: "去掉一个条件再看看"
    }
    ScrollArea {
        objectName: "ScrollView"
        anchors { fill: parent; topMargin: 216 }
        visible: root.empty
        Column {
            x: Theme.margin
            bottomPadding: Theme.margin
            Item {
                width: 1888; height: 360
                EmptyPage { anchors.centerIn: parent; text: "没有符合条件的场景"; hint: "去掉一个条件再看看" }
            }
            ResultSection { objectName: "ScenePanel"; title: "最新场景"; cell: ItemScene {} }
        }
    }
    FilterTop {}
}
