import QtQuick
import Stone

// The page lies between the bars of the main menu.
StoneLandscapeBase {
    id: root
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    SceneList {
        emptyIcon: "chair"
        emptyText: "还没有这类家具"
        head: Item {
            width: root.width; height: banners.count === 0 ? 0 : banners.height + 24
            PageView {
                id: banners
                objectName: "Banners"
                x: Theme.margin
                // Low enough to show the first names, and high enough for its texts.
                width: parent.width - 2 * x; height: Theme.wide ? 288 : Theme.low ? 336 : 448
                dots { x: Theme.margin; y: banners.height - (Theme.wide ? 30 : 64) }
                CellTemplate { name: "Page"; BannerItem { width: banners.width; height: banners.height } }
            }
        }
        options: OptionRows {
            more: "Type"
            MenuBar { objectName: "Style"; x: 24; y: 20; width: parent.width - 48; scroll: true; onCard: true }
        }
    }
}
