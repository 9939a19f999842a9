import QtQuick
import Stone

// The film plays while any part of this page of the PageView is visible. If it cannot be played, the picture stays.
ItemWordStonePictureBase {
    id: root
    property bool film: false

    UIRawImage { objectName: "RawImage"; anchors.fill: parent }
    FilmPlayer {
        id: player
        objectName: "Frame"
        visible: root.film && phase !== FilmPlayerBase.Failed && root.parent !== null && Math.abs(root.x + root.parent.x) < root.width
        anchors.fill: parent
        Rectangle { z: -1; visible: player.ready; anchors.fill: parent; color: Theme.night }
        Card {
            objectName: "ControlPanel"
            visible: player.ready
            depth: "floating"
            x: (parent.width - width) / 2; y: parent.height - height - 72
            width: 1128; height: Theme.touch
            IconButton { objectName: "PlayBtn"; plain: true; icon: "play_arrow"; visible: !player.playing }
            IconButton { objectName: "PauseBtn"; plain: true; icon: "pause"; visible: player.playing }
            UISlider { objectName: "DragSlider"; x: 96; width: 632; text: time.text }
            Label { id: time; objectName: "CurTime"; x: 752; anchors.verticalCenter: parent.verticalCenter; size: 28; color: Theme.text2 }
            IconToggle { objectName: "OpenRewindBtn"; x: parent.width - width; icon: "volume_up"; iconOn: "volume_off" }
        }
    }
}
