import QtQuick
import Stone

// The page lies between the bars of the main menu. The buttons for returning, favourites and downloads stay visible
// when the options are scrolled away.
StoneAllBase {
    id: root
    // On a phone there is no gap here, so that the first stones are visible with all their facts.
    readonly property int rowY: Theme.wide ? 0 : 12
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    CellList {
        id: list
        objectName: "ProductScrollView"
        anchors.fill: parent
        columns: 6
        cell: ItemStoneProduct { height: 458 }
        topAt: 3000
        foot: 80
        emptyText: "没有符合条件的石材"
        emptyHint: "换个选项再看看"
        head: Item {
            width: root.width; height: root.rowY + (Theme.wide ? 96 : 100)
            MenuBar {
                objectName: "Order"
                x: back.visible ? 208 : Theme.margin; y: root.rowY
                width: buttons.x - x - 24
                rowHeight: 88; spacing: 56; scroll: true
                Tab {}
            }
        }
        options: OptionRows {
            more: "Color"
            MenuBar { objectName: "Type"; x: 24; y: 20; width: favourites.x - x - 24; scroll: true; onCard: true }
            Row {
                id: favourites
                x: parent.width - width - 24; y: 20
                height: 64; spacing: 16
                Label { anchors.verticalCenter: parent.verticalCenter; text: "只看收藏"; size: 28 }
                Switch { objectName: "Collect"; anchors.verticalCenter: parent.verticalCenter }
            }
        }
    }

    Rectangle {  // the ground of the buttons, when the panel is scrolled away
        width: parent.width; height: root.rowY + 100
        color: Theme.paper
        opacity: Math.min(1, -list.panelY / 24)
        visible: opacity > 0
        MouseArea { anchors.fill: parent }
    }
    IconButton { id: back; objectName: "BackBtn"; x: Theme.margin; y: root.rowY; icon: "arrow_back" }
    Row {
        id: buttons
        x: parent.width - width - Theme.margin; y: root.rowY
        spacing: 16
        UIButton { objectName: "CollectBtn"; icon: "favorite_border"; text: "收藏" }
        UIButton { objectName: "DownBathBtn"; icon: "download"; text: "批量下载" }
    }
}
