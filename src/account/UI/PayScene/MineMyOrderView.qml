import QtQuick
import Stone
import "../HomePage/MinePage"

MineMyOrderBase {
    id: root
    property bool loading: true
    property bool failed: false
    anchors.fill: parent
    MineFrame {
        MenuBar { objectName: "Btn"; x: 40; y: Theme.wide ? 12 : -104; width: parent.width - 80; rowHeight: 88; spacing: 56; scroll: true; Tab {} }
        CellList {
            objectName: "ScrollView"
            y: Theme.wide ? 108 : 0
            width: parent.width; height: parent.height - y
            visible: !root.loading
            columns: 1; margin: 40
            cell: MyOrderItem {}
            emptyIcon: root.failed ? "cloud_off" : "receipt_long"
            emptyText: root.failed ? "订单还没有载入" : "暂无订单"
            emptyHint: root.failed ? "请检查网络，然后再打开一次" : ""
        }
        Spinner { anchors.centerIn: parent; size: 88; visible: root.loading }
    }
}
