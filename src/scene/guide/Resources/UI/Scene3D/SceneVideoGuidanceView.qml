import QtQuick
import Stone

SceneVideoGuidanceBase {
    id: root
    anchors.fill: parent
    UIButtonBase {
        objectName: "Mask"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.dim }
    }
    Rectangle {
        objectName: "Rect"
        anchors.centerIn: parent
        width: 1408; height: Math.min(1152, root.height - 40)
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        MouseArea { anchors.fill: parent }
        Label { x: 64; y: 56; text: "场景功能介绍"; size: 44; bold: true }
        Label { objectName: "TimeTxt"; x: parent.width - width - 64; y: 64; color: Theme.text2 }
        Rectangle { y: 150; width: parent.width; height: Theme.hairline; color: Theme.line }
        WebPage { id: page; objectName: "WebView"; y: 152; width: parent.width; height: foot.y - 32 - y }
        Spinner { objectName: "Loading"; anchors.centerIn: page; size: 88; visible: false }
        UIButton { id: foot; objectName: "Button_Click"; x: 64; y: parent.height - height - 64; width: parent.width - 2 * x; height: 96; kind: "main"; icon: "play_arrow"; text: "播放视频" }
    }
}
