import QtQuick
import Stone

SearchResultBase {
    id: root
    anchors.fill: parent

    component Stones: ResultSection { rowSpacing: 64; cell: Component { ItemStoneProduct { width: 352; pictureHeight: 352 } } }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ScrollArea {
        id: area
        objectName: "ScrollView"
        anchors { fill: parent; topMargin: 136 }
        Column {
            x: Theme.margin
            topPadding: 16; bottomPadding: Theme.margin
            spacing: 48
            ResultSection { objectName: "ScenePanel"; title: "场景"; cell: ItemScene {} }
            Stones { objectName: "StonePanel"; title: "石材" }
            Stones { objectName: "LandsPanel"; title: "山水画" }
            Loader {
                active: root.nothing
                visible: active
                sourceComponent: Column {
                    spacing: 48
                    Item {
                        objectName: "EmptyPanel"
                        visible: root.missing !== ""
                        width: 1888; height: 320
                        EmptyPage {
                            anchors.centerIn: parent
                            text: "没有找到“" + root.missing + "”"
                            hint: "换个词，或看看下面的推荐"
                        }
                    }
                    ResultSection { objectName: "SceneRecommend"; title: "推荐场景"; renew: "换一批"; cell: ItemScene {} }
                    Stones { objectName: "StoneRecommend"; title: "推荐石材"; renew: "换一批" }
                }
            }
        }
    }
    TopButton { page: area }
    Item {
        objectName: "TopMenu"
        width: parent.width; height: 136
        IconButton { objectName: "BackBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
        SearchInput {
            x: 184; y: 24; width: parent.width - x - Theme.margin
            placeholder: "搜索场景、石材"
            Component.onCompleted: field.accepted.connect(root.Search)
        }
    }
}
