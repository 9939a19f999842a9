import QtQuick
import Stone

DownloadStoneBase {
    id: root
    property bool deletes: false
    anchors.fill: parent

    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128; bottomMargin: foot.height }
        visible: !root.done
        cell: ItemStoneProduct { width: 352; pictureHeight: 316; height: implicitHeight + 34 }
        emptyIcon: root.deletes ? "layers" : "search_off"
        emptyText: root.deletes ? "没有找到已下载的石材" : "没有符合条件的石材"
        options: [
            MenuBar { objectName: "Order"; x: 24; y: 24; width: Theme.wide ? 520 : favourites.x - x - 24; scroll: true; onCard: true },
            Row {
                id: favourites
                x: parent.width - width - 24; y: 24
                height: 64; spacing: 16
                Label { anchors.verticalCenter: parent.verticalCenter; text: "只看收藏"; size: 28 }
                Switch { objectName: "Collect"; anchors.verticalCenter: parent.verticalCenter }
            },
            Rectangle { visible: !Theme.wide; x: 24; y: 99; width: parent.width - 48; height: Theme.hairline; color: Theme.lineInCard },
            // On a phone, the types stand beside the order.
            MenuBar { objectName: "Type"; x: Theme.wide ? 568 : 24; y: Theme.wide ? 24 : 112; width: (Theme.wide ? favourites.x : parent.width) - x - 24; scroll: true; onCard: true },
            Rectangle { x: 24; y: Theme.wide ? 99 : 187; width: parent.width - 48; height: Theme.hairline; color: Theme.lineInCard },
            MenuBar { objectName: "Color"; x: 24; y: Theme.wide ? 112 : 200; width: parent.width - 48; height: implicitHeight; expandable: true; onCard: true }
        ]
    }
    SearchInput { x: 524; y: 24; width: parent.width - x - Theme.margin - (root.deletes ? 0 : 200); placeholder: "搜索石材、色系或类别" }

    EmptyPage {
        objectName: "EmptyPanel"
        visible: root.done
        anchors.centerIn: parent
        icon: "download_done"
        text: "石材都已下载"
        Item { width: 1; height: 12 }
        UIButton { objectName: "SceneBtn"; anchors.horizontalCenter: parent.horizontalCenter; text: "去看场景" }
    }
    Rectangle {
        id: foot
        objectName: "Foot"
        visible: !root.done
        y: parent.height - height
        width: parent.width; height: Theme.wide ? 104 : 136
        color: Theme.card
        MouseArea { anchors.fill: parent }
        Rectangle { width: parent.width; height: Theme.hairline; color: Theme.line }
        UIButton { objectName: "SelectAllBtn"; x: Theme.margin; anchors.verticalCenter: parent.verticalCenter; icon: "done_all"; text: "全选" }
        UIButton {
            objectName: "DownAllBtn"
            x: parent.width - width - Theme.margin; anchors.verticalCenter: parent.verticalCenter
            width: 352
            kind: "main"; icon: root.deletes ? "delete" : "download"; text: root.deletes ? "删除" : "下载"
        }
    }
}
