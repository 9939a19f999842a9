import QtQuick
import Stone

PaveListGuideBase {
    anchors.fill: parent

    Item {
        objectName: "Video"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent } }
        Rectangle {
            objectName: "Frame"
            anchors.centerIn: parent
            width: 896; height: 680; radius: Theme.radiusDialog
            color: Theme.card
            Shadow { depth: "dialog" }
            Label { x: 64; y: 44; height: 64; text: "认识水刀方案"; size: 44; bold: true }
            IconButton { objectName: "Close"; x: 784; y: 32; icon: "close"; plain: true }
            Rectangle {
                x: 64; y: 144; width: 768; height: 432; radius: Theme.radius
                color: Theme.sunk
            }
            Label { x: 64; y: 600; text: "把石材拖到方案的材质上，看效果、改尺寸、铺到场景里"; size: 26; color: Theme.text2 }
        }
        UIButtonBase {
            objectName: "Btn_Help"
            anchors.centerIn: parent; anchors.verticalCenterOffset: 20
            width: 768; height: 432
            Rectangle {
                anchors.centerIn: parent
                width: 120; height: 120; radius: 60; color: "#A6000000"
                Icon { anchors.centerIn: parent; name: "play_arrow"; size: 96; color: "white" }
            }
        }
    }
    Item {
        objectName: "ExChangeType"
        anchors.fill: parent
        MouseArea { anchors.fill: parent }
        Rectangle {
            objectName: "Tip"
            x: 24; y: Theme.wide ? 200 : 208
            width: tip.implicitWidth + 160; height: 96; radius: Theme.radius
            color: Theme.graphite
            Rectangle { x: 150; y: -12; width: 24; height: 24; rotation: 45; color: Theme.graphite }
            Label { id: tip; x: 32; height: 96; text: "点这里切换魔方、拼花和波打线"; size: 26; color: "white" }
            IconButton { objectName: "Close"; x: parent.width - 96; y: 4; icon: "close"; plain: true; ink: "white" }
        }
    }
}
