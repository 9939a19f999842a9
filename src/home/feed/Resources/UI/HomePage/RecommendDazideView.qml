import QtQuick
import Stone

// The page lies between the bars of the main menu.
RecommendBase {
    id: root
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }
    readonly property real bannerHeight: banners.count === 0 ? 0 : Theme.bannerHeight

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    CellList {
        objectName: "ScrollView"
        anchors.fill: parent
        columns: 6
        cell: ItemDazIde {}
        topAt: 3000
        foot: 80
        searching: root.searching
        returns: true; staysAbove: root.bannerHeight + 8
        emptyIcon: "layers"
        emptyText: "没有符合条件的岩板"
        emptyHint: "换一个色系、工艺或规格试试"
        head: Item {
            width: root.width; height: root.bannerHeight + 208
            PictureBase { x: Theme.margin; width: parent.width - 2 * x; height: root.bannerHeight; radius: Theme.radius }
            PageView {
                id: banners
                objectName: "Banners"
                x: Theme.margin
                width: parent.width - 2 * x; height: root.bannerHeight
                dots { x: Theme.margin; y: Theme.bannerDots }
                CellTemplate { name: "Page"; BannerItem { width: banners.width; height: banners.height } }
            }
            Repeater {
                model: [116, 146, 146, 146, 146, 146, 146, 146]
                Placeholder {
                    required property int index
                    required property int modelData
                    visible: !root.options && !late.visible
                    x: Theme.margin + (index ? 132 + 162 * (index - 1) : 0); y: root.bannerHeight + 28
                    width: modelData; height: 64; radius: Theme.radius
                }
            }
            MenuBar { objectName: "Color"; x: Theme.margin; y: root.bannerHeight + 28; width: parent.width - 2 * x; scroll: true }
            MenuBar { objectName: "Technology"; x: Theme.margin; y: root.bannerHeight + 116; width: 808; scroll: true }
            MenuBar { objectName: "Specs"; x: 920; y: root.bannerHeight + 116; width: parent.width - x - Theme.margin; scroll: true }
        }
    }

    // Covers the place of the slabs until they come. On a phone the hint also covers the banners, as there is not
    // enough space below them.
    Item {
        objectName: "Loading"
        visible: !root.filled
        y: Theme.wide && late.visible ? 0 : root.bannerHeight + 216
        width: parent.width; height: parent.height - y
        clip: true
        Rectangle { anchors.fill: parent; color: Theme.paper }
        Grid {
            visible: !late.visible
            x: Theme.margin
            columns: 6; columnSpacing: Theme.gap; rowSpacing: 52
            Repeater {
                model: 12
                Column {
                    spacing: 16
                    PictureBase { width: 288; height: 288; radius: Theme.radiusSmall; waiting: visible }
                    Placeholder { width: 180; height: 30 }
                    Placeholder { width: 240 }
                    Placeholder { width: 240 }
                    Placeholder { width: 200 }
                }
            }
        }
        LateHint {
            id: late
            anchors.centerIn: parent
            waiting: !root.filled
            text: "岩板还没有载入"
            onRetry: root.retry()
        }
    }
}
