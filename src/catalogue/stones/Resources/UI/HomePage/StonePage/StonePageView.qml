import QtQuick
import Stone

// The page lies between the bars of the main menu.
StonePageBase {
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }

    component Title: UIRawImage {
        width: 1888; height: Theme.wide ? 160 : 240
        radius: Theme.radius
        UIButton {
            objectName: "More"
            x: parent.width - width - 32; anchors.verticalCenter: parent.verticalCenter
            text: "更多"; icon: "chevron_right"; iconLast: true
        }
    }
    component More: UIButton { x: (1888 - width) / 2; width: Math.max(400, implicitWidth); icon: "chevron_right"; iconLast: true }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ScrollArea {
        id: scroll
        objectName: "ScrollView"
        anchors.fill: parent
        Column {
            x: Theme.margin
            spacing: 48
            bottomPadding: 48
            PageView {
                id: banners
                objectName: "Ad"
                visible: count > 0
                width: 1888; height: Theme.wide ? 432 : 560  // high enough not to cut the texts in its pictures
                dots { x: 88; y: banners.height - (Theme.wide ? 30 : 57) }
                CellTemplate { name: "Page"; UIRawImage { width: banners.width; height: banners.height; radius: Theme.radius } }
                UIButton { objectName: "NewMore"; x: parent.width - width - 32; y: parent.height - height - 32; text: "更多新品种" }
            }
            Column {
                objectName: "Landscape"
                visible: false
                spacing: 32
                LayoutControl { objectName: "LandscapeGrid"; columns: 6; ItemStoneProduct {} }
                Item {
                    width: 1888; height: Theme.touch
                    More { objectName: "LandscapeMore" }
                    UIButton { objectName: "OrderSelfBtn"; x: parent.width - width; icon: "schedule"; text: "我的预定" }
                }
            }
            Column {
                objectName: "StoneAll"
                visible: false
                spacing: 32
                Title { objectName: "StoneAllTitle" }
                LayoutControl { objectName: "StoneAllGrid"; columns: 6; rowSpacing: 46; ItemStoneProduct {} }
                More { objectName: "StoneAllMore"; text: "更多石材" }
            }
            Column {
                objectName: "Enterprise"
                visible: false
                spacing: 32
                Title { objectName: "EnterpriseTitle" }
                LayoutControl { objectName: "EnterpriseGrid"; columns: 3; ItemEnterprise {} }
                More { objectName: "EnterpriseMore"; text: "更多品牌" }
            }
        }
    }
    TopButton { page: scroll }
}
