import QtQuick
import Stone

// The film at the right, its settings at the left. Everything inside `Film` is recorded.
SceneDownloadedBase {
    id: root
    anchors.fill: parent

    component Setting: Column {
        property alias name: name.text
        property alias slider: slider
        property string unit
        property int usual
        width: parent.width
        Item {
            width: parent.width; height: 44
            Label { id: name; size: 28 }
            IconButton {
                id: reset
                objectName: "Reset"
                visible: Math.round(slider.value) !== usual
                x: parent.width - width + 24; y: (parent.height - height) / 2
                icon: "restart_alt"; size: 32; ink: Theme.text2; plain: true
                onClicked: slider.value = usual
            }
            Label { x: parent.width - width - (reset.visible ? 56 : 0); text: Math.round(slider.value) + unit; size: 28; color: Theme.text2 }
        }
        UISlider { id: slider; objectName: "Slider"; width: parent.width; step: 1; value: usual }
    }
    component Choices: Row {
        id: choices
        property var model
        property int chosen: 0
        spacing: 4
        Repeater {
            model: choices.model
            UIButtonBase {
                required property int index
                required property color modelData
                width: 80; height: Theme.touch
                onClicked: choices.chosen = index
                Rectangle {
                    anchors.centerIn: parent
                    width: 56; height: 56; radius: 28
                    color: parent.modelData
                    border { width: choices.chosen === parent.index ? 6 : 2; color: choices.chosen === parent.index ? Theme.teal : Theme.border }
                }
            }
        }
    }

    Video { objectName: "Music" }
    Rectangle { anchors.fill: parent; color: Theme.sunk; MouseArea { anchors.fill: parent; onWheel: {} } }
    Item {
        id: film
        objectName: "Film"
        readonly property real fit: Math.min(1, root.height / height)
        width: root.film.width; height: root.film.height
        scale: fit
        transformOrigin: Item.TopLeft
        readonly property real shown: width * fit
        x: root.recording ? (root.width - shown) / 2 : Math.min(root.width - shown, 512 + (root.width - 512 - shown) / 2)
        y: (root.height - height * fit) / 2
        clip: true
        Behavior on x { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }

        CameraView { objectName: "CameraImgRender"; anchors.fill: parent }
        Rectangle {
            objectName: "PlanBg"
            anchors.fill: parent
            visible: false
            color: Theme.paper
            UIRawImage { objectName: "RawImage"; height: parent.height; width: height * 4 / 3; x: (parent.width - width) * root.progress }
        }
        Item {
            objectName: "WatermarkLabel"
            property var place  // where the user has put it; it stays within the film even when it grows
            onWidthChanged: if (place) drag.put(place.x, place.y)
            onHeightChanged: if (place) drag.put(place.x, place.y)
            x: parent.width - width - 96; y: parent.height - height - 96
            width: watermark.width; height: watermark.height
            Label {
                id: watermark
                objectName: "Text"
                width: Math.min(implicitWidth, film.width - 192)
                wrapMode: Text.Wrap
                text: words.text
                size: fontSize.slider.value
                bold: true
                font.family: serif.checked ? "Noto Serif CJK SC" : Theme.font
                color: ink.model[ink.chosen]
                style: stroke.checked ? Text.Outline : Text.Normal
                styleColor: edge.model[edge.chosen]
            }
            DragInside { id: drag; enabled: !root.recording; onPulled: parent.place = Qt.point(parent.x, parent.y) }
        }
    }

    Item {
        objectName: "TopMenu"
        anchors.fill: parent
        Card {
            objectName: "Rect"
            depth: "floating"
            width: 480; height: parent.height - 64
            x: root.recording || drag.held ? -width - 40 : 32; y: 32
            Behavior on x { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }
            AdaptMobileKeyBoard {}

            IconButton { objectName: "ReturnBtn"; x: 16; y: 16; icon: "arrow_back"; plain: true }
            Label { x: 112; y: 38; text: "录像"; size: 34; bold: true }
            ScrollArea {
                objectName: "Settings"
                x: 32; y: 120
                width: parent.width - 64; height: parent.height - y - 152
                Column {
                    width: 416
                    spacing: root.height < 1400 ? 4 : 10  // so that on a low screen the next setting can be seen below
                    Setting { objectName: "AutoSpeed"; visible: root.turns; name: "转动速度"; unit: "°/秒"; usual: 20; slider { from: 0; to: 60 } }
                    Setting { objectName: "AutoCamerFov"; visible: root.turns; name: "镜头视角"; unit: "°"; usual: 90; slider { from: 45; to: 120 } }
                    Setting { objectName: "VideoDuration"; name: "视频时长"; unit: "s"; usual: 15; slider { from: 3; to: 60 } }
                    Rectangle { width: parent.width; height: Theme.hairline; color: Theme.lineInCard }
                    Item {
                        width: parent.width; height: 44
                        Label { text: "水印文字"; size: 28 }
                        Label { x: parent.width - width; text: words.text.length + "/" + words.maximumLength; size: 28; color: Theme.text2 }
                    }
                    UIInput { id: words; objectName: "InputField"; width: parent.width; onCard: true; placeholder: "例如门店名称"; maximumLength: 24 }
                    Setting { id: fontSize; objectName: "FontSize"; name: "字号"; usual: 72; slider { from: 32; to: 160 } }
                    ToggleGroup {
                        width: parent.width; height: 64
                        Row {
                            spacing: 16
                            Chip { objectName: "Sans"; text: "黑体"; onCard: true; checked: true }
                            Chip { id: serif; objectName: "Serif"; text: "宋体"; onCard: true }
                        }
                    }
                    Choices { id: ink; objectName: "FontColor"; model: ["#FFFFFF", "#22201E", "#D9B36C", "#00B4B4", "#D4432E"] }
                    TickBox { id: stroke; objectName: "FontStroke"; text: "描边"; checked: true }
                    Choices { id: edge; objectName: "StrokeColor"; visible: stroke.checked; model: ["#22201E", "#FFFFFF", "#D9B36C", "#00B4B4", "#D4432E"] }
                    Rectangle { width: parent.width; height: Theme.hairline; color: Theme.lineInCard }
                    Label { text: "背景音乐"; size: 28 }
                    ToggleGroup {
                        objectName: "MusicSet"
                        width: parent.width; height: 64
                        Row {
                            objectName: "Row"
                            spacing: 4
                            Repeater {
                                model: ["无", "晨光", "竹影", "流水"]
                                Chip { required property int index; required property string modelData; objectName: "Music" + index; text: modelData; onCard: true; checked: root.music === index; onToggled: (on) => { if (on) root.music = index } }
                            }
                        }
                    }
                }
            }
            UIButton { objectName: "ExportBtn"; x: 32; y: parent.height - height - 32; width: parent.width - 64; height: 96; kind: "main"; icon: "videocam"; text: "开始录制" }
        }
        Card {
            objectName: "ExportProgress"
            visible: root.recording
            depth: "floating"
            x: (parent.width - width) / 2; y: 32
            width: 720; height: 104
            Label { objectName: "Text"; x: 32; anchors.verticalCenter: parent.verticalCenter; text: Math.floor(root.progress * 100) + "%" }
            ProgressLine { x: 136; width: parent.width - x - 112; anchors.verticalCenter: parent.verticalCenter; position: root.progress }
            IconButton { objectName: "StopBtn"; visible: root.progress < 1; x: parent.width - width - 8; y: 8; icon: "close"; plain: true }
        }
    }
}
