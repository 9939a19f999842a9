import QtQuick
import Stone

MineMessageBase {
    anchors.fill: parent
    MineFrame {
        title: "信息"
        CellList {
            objectName: "ScrollView"
            anchors.fill: parent
            columns: 1
            head: Item { width: 1; height: 24 }
            cell: ItemMessage {}
            emptyIcon: "notifications_none"; emptyText: "暂无信息"
        }
    }
}
