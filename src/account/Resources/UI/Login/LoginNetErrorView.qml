import QtQuick
import Stone

LoginNetErrorBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    Column {
        objectName: "Content"
        anchors.centerIn: parent
        spacing: 24
        Icon { name: "wifi_off"; size: 96; color: Theme.off; anchors.horizontalCenter: parent.horizontalCenter }
        Label { text: "网络已断开"; size: 44; bold: true; anchors.horizontalCenter: parent.horizontalCenter }
        Label { text: "已经很久没有连上网络，石材和场景可能不是最新的"; size: 28; color: Theme.text2; anchors.horizontalCenter: parent.horizontalCenter }
        Item { width: 1; height: 24 }
        UIButton { objectName: "ReConnect"; width: 400; height: 96; kind: "main"; text: "重新连接"; anchors.horizontalCenter: parent.horizontalCenter }
    }
    Row {
        objectName: "Waring"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.verticalCenter; topMargin: 240 }
        spacing: 12
        Icon { name: "error_outline"; size: 34; color: Theme.red; anchors.verticalCenter: parent.verticalCenter }
        Label { text: "请打开无线网络或移动数据后再试"; size: 26; color: Theme.red }
    }
}
