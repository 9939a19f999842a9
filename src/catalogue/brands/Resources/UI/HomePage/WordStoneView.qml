import QtQuick
import Stone

// The page lies between the bars of the main menu.
WordStoneBase {
    id: root
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "ScrollView"
        anchors.fill: parent
        columns: 2
        cell: ItemDazIde { readonly property bool world: true; width: 928 }
        topAt: 3000
        emptyIcon: "layers"
        emptyText: "岩板还没有载入"
        head: Item {
            width: root.width; height: banners.count > 0 ? banners.height + Theme.gap : 0
            PageView {
                id: banners
                objectName: "Banners"
                x: Theme.margin
                width: 1888; height: Theme.bannerHeight
                dots { x: Theme.margin; y: Theme.bannerDots }
                CellTemplate { name: "Page"; BannerItem { width: banners.width; height: banners.height } }
            }
        }
    }
}
