import QtQuick
import Stone

// The page lies below the bar of the tools, which stays visible.
PaveListFullScreenBase {
    id: root
    anchors { fill: parent; topMargin: 136 }

    Item {
        objectName: "Main"
        anchors.fill: parent
        ToggleGroup {
            objectName: "TypeGroup"
            x: Theme.margin; y: 16; width: kinds.width; height: 88
            Row {
                id: kinds
                spacing: 56
                Tab { objectName: "Toggle_Magic"; text: "魔方" }
                Tab { objectName: "Toggle_Mosaic"; text: "拼花" }
                Tab { objectName: "Toggle_Bdx"; text: "波打线" }
            }
        }
        MenuBar {
            objectName: "StyleGroup"
            x: parent.width - width - Theme.margin - 120; y: 28
            width: 480; scroll: true; spacing: 16
        }
        UIToggle {
            objectName: "Toggle_Delete"
            x: parent.width - Theme.margin - 88; y: 16; width: 88; height: 88
            Rectangle { anchors.fill: parent; radius: Theme.radius; color: parent.checked ? Theme.teal : Theme.card; border { width: parent.checked ? 0 : 2; color: Theme.line } }
            Icon { anchors.centerIn: parent; name: "delete_outline"; color: parent.checked ? "white" : Theme.text }
        }
        CellList {
            objectName: "Scroll View"
            anchors { fill: parent; topMargin: 128 }
            emptyIcon: root.collected ? "favorite_border" : "water_drop"
            emptyText: root.collected ? "还没有收藏的方案" : "没有符合条件的方案"
            emptyHint: root.collected ? "点方案上的心形即可收藏" : "换个筛选看看"
            cell: ProcessProductItem {}
        }
    }
}
