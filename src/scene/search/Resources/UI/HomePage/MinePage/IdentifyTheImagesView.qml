import QtQuick
import Stone

IdentifyBase {
    id: root
    anchors.fill: parent
    readonly property bool searching: phase === IdentifyBase.Searching
    readonly property bool found: phase === IdentifyBase.Found || phase === IdentifyBase.Unsure
    readonly property bool failed: phase === IdentifyBase.Failed
    property bool late: false

    function title() {
        switch (phase) {
        case IdentifyBase.Searching: return late ? "识别的时间比平时长" : "正在识别石材"
        case IdentifyBase.Found: return "照片里可能是这些石材"
        case IdentifyBase.Unsure: return "没有很相似的石材"
        case IdentifyBase.Nothing: return "没有找到相似的石材"
        }
        return "没有识别成功"
    }
    function hint() {
        switch (phase) {
        case IdentifyBase.Searching: return late ? "请稍等，或者换一张照片" : "通常只要几秒钟"
        case IdentifyBase.Found: return "按相似度排列，最像的在最前面"
        case IdentifyBase.Failed: return "请稍后再试，或者换一张照片"
        }
        return "靠近石面、光线充足时再拍一张，结果会更准"
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    Item {
        id: top
        width: parent.width; height: 104
        IconButton { objectName: "Back"; x: 24; y: 8; icon: "arrow_back"; plain: true; onClicked: root.ReturenOnClick() }
        Label { anchors.centerIn: parent; text: "拍照找石材"; size: 34; bold: true }
    }

    Item {
        id: frame
        objectName: "OriginalImg"
        x: Theme.margin; y: top.height + 8
        width: 844; height: Theme.wide ? 320 : 514

        UIRawImage {
            id: photo
            objectName: "StoneBg"
            width: frame.width; height: frame.height  // until the photo's shape is known
            radius: Theme.radiusSmall; outlined: true
            icon: "photo_camera"
        }
        // The light that goes over the photo.
        Item {
            visible: root.searching
            width: photo.width; height: photo.height
            clip: true
            Rectangle {
                width: 240; height: parent.height
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: "transparent" }
                    GradientStop { position: 1; color: Qt.alpha(Theme.teal, 0.55) }
                }
                Rectangle { x: parent.width - 4; width: 4; height: parent.height; color: Theme.teal }
                NumberAnimation on x { running: root.searching; loops: Animation.Infinite; from: -240; to: 844; duration: 4000 }
            }
        }
    }

    Column {
        x: frame.x + photo.width + 48; y: frame.y
        width: root.width - x - Theme.margin
        spacing: 12
        Label { objectName: "SearchText"; width: parent.width; text: root.title(); size: 44; bold: true }
        Label { width: parent.width; text: root.hint(); color: Theme.text2; wrapMode: Text.Wrap }
        Item { width: 1; height: 12 }
        Row {
            spacing: 16
            UIButton { objectName: "TryAgain"; visible: root.failed; kind: "main"; icon: "refresh"; text: "重试"; onClicked: root.TryAgain() }
            UIButton {
                objectName: "RestGetPhotoBtn"
                visible: !root.searching || root.late
                kind: root.found || root.failed ? "secondary" : "main"
                icon: "photo_camera"; text: "换一张照片"
            }
        }
    }
    Timer { interval: 12000; running: root.searching; onTriggered: root.late = true }

    Item {
        y: frame.y + frame.height + 40
        width: parent.width; height: parent.height - y
        clip: true
        Row {
            visible: root.searching
            x: Theme.margin
            spacing: Theme.gap
            Repeater {
                model: 4
                Column {
                    spacing: 16
                    PictureBase { width: 448; height: 347; radius: Theme.radiusSmall; waiting: visible }
                    Placeholder { width: 240; height: 30 }
                    Placeholder { width: 160 }
                }
            }
        }
        CellList {
            objectName: "SearchShow"
            anchors.fill: parent
            visible: root.found
            columns: 4
            cell: ItemSearchStone {}
        }
    }
}
