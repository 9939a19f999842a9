import QtQuick
import Stone

SceneCustomEmptyBase {
    id: root
    property int banners: 0
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ScrollArea {
        objectName: "ScrollView"
        anchors.fill: parent
        Column {
            x: 48
            Column {
                objectName: "Pictures"
                Repeater { model: root.banners; UIRawImage { width: 1952; height: 434; icon: "view_in_ar" } }
            }
            Rectangle {
                objectName: "FilterPanel"
                width: 1952; height: Math.max(300, root.height - y)
                color: Theme.card
                Column {
                    x: Theme.margin; y: 150 - height / 2
                    spacing: 8
                    Label { text: "把您的房间做成效果图"; size: 44; bold: true }
                    Label { text: "发来户型与照片，定制完成后出现在这里"; color: Theme.text2 }
                }
                UIButton { objectName: "CustomBtn"; x: parent.width - width - Theme.margin; y: 102; height: 96; kind: "main"; icon: "headset_mic"; text: "联系定制" }
            }
        }
    }
    SceneCustomContact {}
}
