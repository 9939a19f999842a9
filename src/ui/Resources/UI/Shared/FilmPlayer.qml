import QtQuick
import Stone

FilmPlayerBase {
    id: root
    readonly property bool ready: phase === FilmPlayerBase.Ready
    Video { objectName: "Image"; anchors.fill: parent }
    Spinner { anchors.centerIn: parent; visible: root.phase === FilmPlayerBase.Loading; color: "white"; size: 64 }
    Label {
        anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 + 48
        visible: root.phase === FilmPlayerBase.Loading && root.percent > 0
        text: root.percent + "%"; size: 28; color: "white"
    }
    Column {
        anchors.centerIn: parent
        visible: root.phase === FilmPlayerBase.Failed
        spacing: 24
        Label { text: "视频暂时无法播放"; size: 30; color: "white" }
        UIButton { objectName: "TryAgain"; anchors.horizontalCenter: parent.horizontalCenter; icon: "refresh"; text: "重试"; onClicked: root.TryAgain() }
    }
}
