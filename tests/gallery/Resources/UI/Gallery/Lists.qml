import QtQuick
import Stone

// Left a list: a carousel that scrolls with it, a bar that stays, rows of stones. Right a staggered grid.
ListsPage {
    anchors.fill: parent

    component StoneCell: Item {
        width: 264; height: 348
        Picture { objectName: "Picture"; width: parent.width; height: 264; radius: Theme.radiusSmall; outlined: true }
        Label { objectName: "Name"; y: 276; width: parent.width; bold: true }
        Label { objectName: "Detail"; y: 318; width: parent.width; size: 24; color: Theme.text2 }
    }

    RecyclingList {
        objectName: "Feed"
        x: 80; width: 1152; height: parent.height
        CellTemplate { name: "BannerSpace"; Item { height: 380 } }
        CellTemplate {
            name: "Menu"
            Rectangle {
                height: 112; color: Theme.paper
                ToggleGroup {
                    y: 24
                    Row {
                        spacing: 16
                        Repeater {
                            model: ["色系", "白色", "米黄", "灰色", "黑色", "绿色", "蓝色"]
                            Chip { required property int index; required property string modelData; text: modelData; checked: index === 0 }
                        }
                    }
                }
            }
        }
        CellTemplate {
            name: "ItemGroup"
            Item {
                height: 404
                Row { y: 16; spacing: 32; Repeater { model: 4; StoneCell { required property int index; objectName: "Cell" + index } } }
            }
        }
        Item {
            objectName: "Banner"
            y: 48; width: 1152; height: 300
            RecyclingList {
                objectName: "Strip"
                horizontal: true
                anchors.fill: parent
                CellTemplate { name: "BanerItem"; Picture { radius: Theme.radius } }
            }
            PageDots { objectName: "Dots"; x: 40; y: 264; count: 3 }
        }
        TopButton { objectName: "Top"; x: parent.width - 112; y: parent.height - 128; visible: false }
    }
    RecyclingGrid {
        objectName: "Grid"
        x: 1284; y: 48; width: 696; height: parent.height - y
        CellTemplate {
            name: "Card"
            Card {
                Picture { objectName: "Picture"; width: parent.width; height: parent.height - 88; radius: Theme.radius; squareFoot: true }
                Label { objectName: "Name"; x: 20; y: parent.height - 66; width: parent.width - 40; size: 28 }
            }
        }
    }
}
