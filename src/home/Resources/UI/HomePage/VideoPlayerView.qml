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

        Rectangle { x: 22; y: 77; width: parent.width - 44; height: root.filmHeight; color: Theme.night }
        PictureBase { objectName: "Still"; x: 22; y: 77; width: parent.width - 44; height: root.filmHeight; fit: PictureBase.Contain; color: "transparent" }
        FilmPlayer {
            id: film
            x: 22; y: 77
            width: parent.width - 44; height: root.filmHeight
            Item {
                objectName: "ControlPanel"
                x: -22; y: parent.height
                width: parent.width + 44; height: 88
                enabled: film.ready
                opacity: enabled ? 1 : 0.4
                IconButton { objectName: "PlayBtn"; x: 22; plain: true; icon: "play_arrow"; visible: !film.playing }
                IconButton { objectName: "PauseBtn"; x: 22; plain: true; icon: "pause"; visible: film.playing }
                IconButton { objectName: "RewindBtn"; x: 110; plain: true; icon: "replay" }
                Label { id: time; objectName: "CurTime"; x: 214; anchors.verticalCenter: parent.verticalCenter; text: "0:00"; size: 28 }
                UISlider { objectName: "DragSlider"; x: 296; width: parent.width - x - 98; text: time.text }
                Label { objectName: "TotalTime"; x: parent.width - width - 38; anchors.verticalCenter: parent.verticalCenter; text: "0:00"; size: 28; color: Theme.text2 }
            }
        }
    }
}
