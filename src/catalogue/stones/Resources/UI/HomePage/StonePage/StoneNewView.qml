import QtQuick
import Stone

StoneNewBase {
    id: root
    readonly property int rowHeight: Theme.wide ? 732 : 1212
    anchors.fill: parent

    component Stone: ItemStoneProduct {
        property real tall: root.rowHeight
        width: 988; height: tall
        pictureHeight: tall - 190
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        y: 112
        width: parent.width; height: parent.height - y
        columns: 2
        margin: 24; gap: 24; rowGap: 0; foot: 120
        cell: Stone {}
        topAt: 7000
        staysAbove: head.height + 8
        emptyText: "没有符合条件的石材"
        emptyHint: "换个选项再看看"
        head: Item {
            id: head
            property int banners: 0
            property int featured: 0
            objectName: "Head"
            width: root.width
            height: first.y + (featured > 0 ? root.rowHeight : 0)
            PageView {
                id: ad
                objectName: "Ad"
                visible: head.banners > 0
                width: parent.width; height: Theme.wide ? 480 : 763
                CellTemplate { name: "Page"; UIRawImage { width: ad.width; height: ad.height } }
            }
            Stone { id: first; objectName: "NewItem1"; x: 24; y: head.banners > 0 ? ad.height + 41 : 24 }
            Stone { objectName: "NewItem2"; x: 1036; y: first.y; tall: head.featured === 2 ? root.rowHeight : root.rowHeight / 2 }
            Stone { objectName: "NewItem3"; x: 1036; y: first.y + height; tall: root.rowHeight / 2 }
        }
        options: Item {
            width: parent.width; height: color.height + 24
            MenuBar { id: color; objectName: "Color"; x: 24; y: 24; width: favourites.x - x - 24; height: implicitHeight; expandable: true; onCard: true }
            Row {
                id: favourites
                x: parent.width - width - 24; y: 24
                height: 64; spacing: 16
                Label { anchors.verticalCenter: parent.verticalCenter; text: "只看收藏"; size: 28 }
                Switch { objectName: "Collect"; anchors.verticalCenter: parent.verticalCenter }
            }
        }
    }
    PageTop {
        x: 24; y: 12
        title: "新品种"
        UIButton { objectName: "DownBathBtn"; x: parent.width - width; icon: "download"; text: "批量下载" }
    }
}
