import QtQuick
import Stone

VideoPlayerBase {
    id: root
    anchors.fill: parent
    readonly property real filmHeight: Math.min(900, height - 64 - 165)

    Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent } }
    Card {
        objectName: "Frame"
        depth: "dialog"
        radius: Theme.radiusDialog
        anchors.centerIn: parent
        width: root.filmHeight * 16 / 9 + 44; height: root.filmHeight + 165

        Label { objectName: "Title"; x: 40; y: 16; width: parent.width - 160; size: 32; bold: true }
        IconButton { objectName: "Close"; x: parent.width - 98; y: -6; plain: true; icon: "close" }

        Rectangle { x: 22; y: 77; width: parent.width - 44; height: root.filmHeight; color: "#171411" }
        PictureBase { objectName: "Still"; x: 22; y: 77; width: parent.width - 44; height: root.filmHeight; fit: PictureBase.Contain; color: "transparent" }
        Video { objectName: "Image"; x: 22; y: 77; width: parent.width - 44; height: root.filmHeight }
        Spinner { anchors.centerIn: parent; visible: root.phase === VideoPlayerBase.Loading; color: "white"; size: 64 }
        Label { anchors.centerIn: parent; visible: root.phase === VideoPlayerBase.Failed; text: "视频暂时无法播放"; size: 30; color: "white" }

        Item {
            objectName: "ControlPanel"
            y: parent.height - height
            width: parent.width; height: 88
            enabled: root.phase === VideoPlayerBase.Shown
            opacity: enabled ? 1 : 0.4
            IconButton { objectName: "PlayBtn"; x: 22; plain: true; icon: "play_arrow"; visible: !root.playing }
            IconButton { objectName: "PauseBtn"; x: 22; plain: true; icon: "pause"; visible: root.playing }
            IconButton { objectName: "RewindBtn"; x: 110; plain: true; icon: "replay" }
            Label { objectName: "CurTime"; x: 214; anchors.verticalCenter: parent.verticalCenter; text: "0:0"; size: 28 }
            UISlider { objectName: "DragSlider"; x: 296; width: parent.width - x - 98 }
            Label { objectName: "TotalTime"; x: parent.width - width - 38; anchors.verticalCenter: parent.verticalCenter; text: "0:0"; size: 28; color: Theme.text2 }
        }
    }
}
