import QtQuick
import Stone

StoneCollectBase {
    id: root
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors.fill: parent
        columns: 5
        cell: ItemStoneProduct { width: 352; height: 550 }
        topAt: 3000
        awaits: "third_private/getproductcollectlist"
        emptyIcon: "favorite_border"
        emptyText: "还没有收藏的石材"
        emptyHint: "点一下石材上的心形即可收藏"
        head: Item {
            width: root.width; height: 112
            Label { x: 208; anchors.verticalCenter: parent.verticalCenter; text: "我的收藏"; size: 44; bold: true }
        }
    }
    IconButton { objectName: "BackBtn"; x: Theme.margin; y: 12; icon: "arrow_back" }
}
