import QtQuick
import Stone

// The list lies below the tabs of the orders.
MyOrderListBase {
    id: root
    property bool loading: true
    property bool failed: false
    anchors { fill: parent; leftMargin: 560; topMargin: Theme.wide ? 108 : 128; bottomMargin: Theme.menuFoot }
    CellList {
        objectName: "ScrollView"
        anchors.fill: parent
        visible: !root.loading
        columns: 1; margin: 40
        cell: MyOrderItem {}
        emptyIcon: root.failed ? "cloud_off" : "receipt_long"
        emptyText: root.failed ? "订单还没有载入" : "暂无订单"
        emptyHint: root.failed ? "请检查网络，然后再打开一次" : ""
    }
    Spinner { anchors.centerIn: parent; size: 88; visible: root.loading }
}
