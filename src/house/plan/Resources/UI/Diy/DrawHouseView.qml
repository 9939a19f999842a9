import QtQuick
import Stone

// The parts of a plan: the pen for its walls, and all items that hang on them.
DrawHouseBase {
    id: root
    anchors.fill: parent

    Shortcut { sequence: "Space"; onActivated: root.TakePen(false) }
    Shortcut { sequence: "C"; onActivated: root.TakePen(true) }

    component Tile: Rectangle {
        property string icon
        property string text
        property bool selected: false
        readonly property color ink: selected ? Theme.teal : Theme.text
        anchors.fill: parent
        radius: Theme.radius
        color: selected ? Theme.tealWash : parent.pressed ? Theme.sunk : Theme.paper
        border { width: selected ? 3 : 0; color: Theme.teal }
        Column {
            anchors.centerIn: parent
            spacing: 8
            Icon { anchors.horizontalCenter: parent.horizontalCenter; name: icon; size: 48; color: ink }
            Label { text: parent.parent.text; size: 28; bold: selected; color: ink }
        }
    }
    component Group: Column {
        property alias title: title.text
        default property alias items: grid.data
        spacing: 12
        Label { id: title; size: 28; bold: true }
        Grid { id: grid; columns: 3; spacing: 12 }
    }

    ScrollArea {
        objectName: "List"
        anchors.fill: parent
        Column {
            x: 24; topPadding: 24; bottomPadding: 24
            spacing: 28
            Row {
                spacing: 16
                Item {
                    objectName: "DrawGroup"
                    width: 208; height: 152
                    UIToggle { id: pen; objectName: "DrawWall"; anchors.fill: parent; Tile { icon: "draw"; text: "画墙"; selected: pen.checked } }
                }
                UIButtonBase { objectName: "Btn_ResetCursor"; width: 208; height: 152; Tile { icon: "my_location"; text: "重置光标" } }
            }
            Group {
                title: "门"
                Item_Goods { itemName: "door_single"; text: "单开门" }
                Item_Goods { itemName: "door_double"; text: "双开门" }
                Item_Goods { itemName: "door_sliding"; text: "推拉门" }
            }
            Group {
                title: "窗"
                Item_Goods { itemName: "window_casement"; text: "平开窗" }
                Item_Goods { itemName: "window_floor"; text: "落地窗" }
                Item_Goods { itemName: "window_bay"; text: "飘窗" }
            }
            Group {
                title: "其他"
                Item_Goods { itemName: "pillar"; text: "柱子" }
                Item_Goods { itemName: "opening"; text: "垭口" }
            }
            Group {
                title: "家具"
                Item_Goods { itemName: "sofa"; text: "沙发" }
                Item_Goods { itemName: "bed"; text: "双人床" }
                Item_Goods { itemName: "wardrobe"; text: "衣柜" }
                Item_Goods { itemName: "tv_cabinet"; text: "电视柜" }
                Item_Goods { itemName: "desk"; text: "书桌" }
                Item_Goods { itemName: "kitchen"; text: "橱柜" }
                Item_Goods { itemName: "bathtub"; text: "浴缸" }
                Item_Goods { itemName: "vanity"; text: "洗手台" }
                Item_Goods { itemName: "toilet"; text: "马桶" }
            }
        }
    }
}
