import QtQuick
import Stone

MineCloudStoneAdd2Base {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    IconButton { objectName: "ReturnBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
    Label { x: 200; y: 36; text: "添加石材"; size: 44; bold: true }
    Column {
        anchors.centerIn: parent
        spacing: 32
        Spinner { anchors.horizontalCenter: parent.horizontalCenter; size: 88 }
        Label { text: "正在备份到云端" }
    }
}
