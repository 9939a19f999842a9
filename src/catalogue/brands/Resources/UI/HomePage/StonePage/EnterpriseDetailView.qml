import QtQuick
import Stone

EnterpriseDetailBase {
    id: root
    readonly property real headHeight: Theme.low ? 336 : 592
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 136 }
        cell: ItemStoneProduct { width: 352; pictureHeight: 352; height: 550 }
        emptyText: "没有符合条件的石材"
        head: Item {
            objectName: "DetailPanel"
            x: Theme.margin
            width: root.width - 2 * x; height: root.headHeight + 24
            PageView {
                objectName: "Ad"
                width: parent.width - 640; height: root.headHeight
                CellTemplate { name: "Page"; UIRawImage { radius: Theme.radius; icon: "storefront" } }
            }
            Card {
                objectName: "Frame"
                x: parent.width - width
                width: 608; height: root.headHeight
                UIRawImage { objectName: "Logo"; x: 40; y: 40; width: 156; height: 133; icon: "storefront"; visible: !Theme.low }
                Label {
                    objectName: "Name"
                    x: Theme.low ? 40 : 240; y: Theme.low ? 10 : 56
                    width: (Theme.low ? place.x : parent.width - 8) - 16 - x
                    size: 44; bold: true
                    fontSizeMode: Text.HorizontalFit; minimumPixelSize: 28
                }
                Rectangle {
                    id: place
                    visible: area.text !== ""
                    x: Theme.low ? parent.width - width - 40 : 240; y: Theme.low ? 24 : 128
                    width: area.implicitWidth + 24; height: 36
                    radius: Theme.radiusSmall
                    color: Theme.paper
                    Label { id: area; objectName: "Area"; anchors.centerIn: parent; size: 22; color: Theme.text2 }
                }
                Rectangle { x: 40; y: Theme.low ? 78 : 208; width: parent.width - 80; height: Theme.hairline; color: Theme.lineInCard }
                Label {
                    objectName: "Describle"
                    x: 40; y: Theme.low ? 84 : 232
                    width: parent.width - 80
                    color: Theme.text2
                    lineHeight: Theme.low ? 42 : 52
                    wrapMode: Text.Wrap; maximumLineCount: Theme.low ? 3 : 4
                }
                UIButton { objectName: "InfoBtn"; x: 40; y: parent.height - height - (Theme.low ? 12 : 40); width: parent.width - 80; icon: "storefront"; text: "企业信息" }
            }
        }
        options: OptionRows {
            more: "Color"
            MenuBar { objectName: "Type"; x: 24; y: 20; width: parent.width - 48; scroll: true; onCard: true }
        }
    }
    Rectangle {
        objectName: "TopMenu"
        width: parent.width; height: 136
        color: Theme.paper
        IconButton { objectName: "BackBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
        SearchInput { x: Theme.margin + 112; y: 24; width: parent.width - x - Theme.margin; placeholder: "搜索该品牌的石材、色系或类别" }
    }
}
