import QtQuick
import Stone

// An example of a room that was made with a slab: shows the room, and the stone of its main wall.
ItemAiUsageBase {
    id: root
    property int index: 0
    readonly property var example: [
        { room: "living_thumb", stone: "jinchuan", text: "金川云白 · 现代客厅" },
        { room: "bed_thumb", stone: "xuelan", text: "雪澜白 · 卧室床头" },
        { room: "lobby_thumb", stone: "jujing", text: "巨晶白 · 酒店大堂" },
        { room: "bath_thumb", stone: "qingyu", text: "春水玉 · 浴室主墙" },
        { room: "furniture-1", stone: "lanhe", text: "蓝河 · 餐厅主墙" },
        { room: "stairs_thumb", stone: "shenfei", text: "深啡网纹 · 楼梯厅" },
        { room: "furniture-10", stone: "mila", text: "蜜蜡玉 · 餐厅主墙" },
        { room: "tea_thumb", stone: "yanyu", text: "烟雨江南 · 茶室" },
        { room: "furniture-5", stone: "fenxia", text: "粉霞玉 · 餐厅主墙" },
    ][index]
    width: 480; height: 530

    UIButtonBase {
        id: open
        objectName: "OpenAiBtn"
        anchors.fill: parent
        Card {
            anchors.fill: parent
            Picture { objectName: "bg"; width: parent.width; height: 392; radius: Theme.radius; squareFoot: true; icon: "view_in_ar"; source: ":/Ai/rooms/" + root.example.room + ".jpg" }
            Card {
                x: 24; y: 296
                width: 175; height: 119
                radius: 12
                Picture { anchors { fill: parent; margins: 4 } radius: Theme.radiusSmall; source: ":/Ai/catalogue/stones/" + root.example.stone + ".jpg" }
            }
            Label { objectName: "Name"; x: 24; y: 432; size: 28; bold: true; text: "大板生成电视背景" }
            Label { objectName: "introduction"; x: 24; y: 474; size: 24; color: Theme.text2; text: root.example.text }
            Rectangle {
                x: 392; y: 438
                width: 64; height: 64
                radius: Theme.radius
                color: open.pressed ? Theme.graphitePressed : Theme.graphite
                Icon { anchors.centerIn: parent; name: "arrow_forward"; size: 32; color: "white" }
            }
        }
    }
}
