import QtQuick
import Stone

EmbeddedWebBase {
    anchors.fill: parent
    Rectangle {
        objectName: "Frame"
        anchors.fill: parent
        color: Theme.card
        MouseArea { anchors.fill: parent }
        Item {
            objectName: "Top"
            width: parent.width; height: 104
            IconButton { objectName: "Back"; x: 24; y: 8; icon: "arrow_back"; plain: true }
            Label { objectName: "Text"; anchors.centerIn: parent; size: 34; bold: true }
            Rectangle { y: 102; width: parent.width; height: Theme.hairline; color: Theme.line }
        }
        WebPage { objectName: "WebView"; y: 104; width: parent.width; height: parent.height - y }
        EmptyPage { objectName: "Missing"; anchors.centerIn: parent; visible: false; icon: "cloud_off"; text: "页面还没有载入"; hint: "请检查网络，返回后再打开一次" }
        Spinner { objectName: "Loading"; anchors.centerIn: parent; size: 88; visible: false }
    }
}
