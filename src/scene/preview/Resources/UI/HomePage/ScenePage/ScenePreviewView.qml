import QtQuick
import Stone

// The room fills the screen. Nothing in its middle takes a finger, because there it turns the view.
ScenePreviewBase {
    id: root
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: "black" }

    Item {
        objectName: "Panorama"
        anchors.fill: parent
        visible: false
        Picture {
            id: place
            objectName: "Place"
            anchors.fill: parent
            icon: "view_in_ar"
            visible: camera.opacity < 1
        }
        Spinner { anchors.centerIn: parent; anchors.verticalCenterOffset: 112; visible: place.waiting && place.visible }
        CameraView {
            id: camera
            property bool ready: false
            objectName: "Camera"
            anchors.fill: parent
            opacity: ready ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.pictureTime } }
        }
    }

    Item {
        objectName: "Single"
        anchors.fill: parent
        visible: false
        Picture {
            property bool fitted: false  // scaled so that all of it is on the screen
            objectName: "RawImage"
            anchors { centerIn: parent; alignWhenCentered: false }
            width: 2048; height: 1536
            scale: fitted ? Math.min(1, root.height / height) : 1
            icon: "view_in_ar"
        }
    }

    FloatingBar {
        x: 32; y: 32
        IconButton { objectName: "Button_return"; width: 104; height: 80; plain: true; icon: "arrow_back" }
    }

    FloatingBar {
        horizontal: true
        x: parent.width - width - 32; y: parent.height - height - 32
        opacity: actions.width > 0 ? 1 : 0
        Row {
            id: actions
            spacing: 8
            UIButton { objectName: "ShareBtn"; kind: "quiet"; icon: "share"; text: "分享"; visible: false }
            UIButton { objectName: "DownloadBtn"; kind: "main"; icon: "download"; text: "下载场景"; visible: false }
            UIButton { objectName: "ProhibitDownloadBtn"; kind: "main"; text: "无法下载"; interactable: false; visible: false }
        }
    }

    // A hint that comes down by 100, rests, and goes up again.
    ToastFrame {
        id: hint
        property bool slides: false
        property real anchored: 50
        objectName: "MessagBox"
        x: (parent.width - width) / 2
        y: 12 - anchored
        opacity: (50 - anchored) / 100
        visible: opacity > 0
        icon: "touch_app"
        text: "单指滑动环视房间，双指缩放"
        SequentialAnimation {
            running: hint.slides
            PauseAnimation { duration: 100 }
            NumberAnimation { target: hint; property: "anchored"; to: -50; duration: 1000; easing.type: Easing.OutCubic }
            PauseAnimation { duration: 3000 }
            NumberAnimation { target: hint; property: "anchored"; to: 50; duration: 1000; easing.type: Easing.OutCubic }
        }
    }
}
