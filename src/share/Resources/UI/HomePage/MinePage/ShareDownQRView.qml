import QtQuick
import Stone

// When the poster is in the album, it shrinks into the lower left corner, a notice tells the user, and the page below
// can be used at once.
ShareDownQRBase {
    id: root
    property bool kept: false
    anchors.fill: parent

    Picture { id: far; objectName: "Far"; anchors.fill: parent; icon: ""; color: "transparent" }
    PosterSheet { id: poster; enabled: !root.kept; shape: 2048 / 2350; canCancel: !ready }
    ToastFrame {
        id: notice
        objectName: "SaveMessag"
        x: (parent.width - width) / 2; y: -height - 40
        icon: "check_circle"; text: "图片已保存至相册"
    }
    SequentialAnimation {
        running: root.kept
        ParallelAnimation {
            NumberAnimation { target: notice; property: "y"; to: 62; duration: 1000; easing.type: Easing.OutCubic }
            NumberAnimation { target: poster.sheet; property: "x"; to: -poster.sheet.width; duration: 1000; easing.type: Easing.InCubic }
            NumberAnimation { target: poster.sheet; property: "y"; to: root.height; duration: 1000; easing.type: Easing.InCubic }
            NumberAnimation { target: poster.sheet; property: "scale"; to: 0; duration: 1000; easing.type: Easing.InCubic }
            NumberAnimation { targets: [far, poster]; property: "opacity"; to: 0; duration: 1000; easing.type: Easing.InCubic }
        }
        PauseAnimation { duration: 2000 }
        NumberAnimation { target: notice; property: "y"; to: -notice.height - 40; duration: 1000; easing.type: Easing.InCubic }
    }
}
