import QtQuick
import Stone

PaveListGuideBase {
    anchors.fill: parent

    FilmNote { picture: "lobby_thumb"; title: "认识水刀方案"; hint: "把石材拖到方案的材质上，看效果、改尺寸、铺到场景里" }
    Item {
        objectName: "ExChangeType"
        anchors.fill: parent
        // A tap beside the hint closes the hint, and also reaches whatever lies below.
        MouseArea { anchors.fill: parent; onPressed: (finger) => { finger.accepted = false; close.Click() } }
        Rectangle {
            objectName: "Tip"
            x: 24; y: Theme.wide ? 200 : 208
            width: tip.implicitWidth + 160; height: 96; radius: Theme.radius
            color: Theme.graphite
            Rectangle { x: 150; y: -12; width: 24; height: 24; rotation: 45; color: Theme.graphite }
            Label { id: tip; x: 32; height: 96; text: "点这里切换魔方、拼花和波打线"; size: 26; color: "white" }
            IconButton { id: close; objectName: "Close"; x: parent.width - 96; y: 4; icon: "close"; plain: true; ink: "white" }
        }
    }
}
