import QtQuick
import Stone

HpSettingBase {
    id: root
    width: 480; height: parent ? parent.height : 0
    x: (parent ? parent.width : 0) - width
    NumberAnimation on x { from: root.parent ? root.parent.width : 0; to: (root.parent ? root.parent.width : 0) - root.width; duration: 200; easing.type: Easing.OutCubic }

    component Tool: ToolButton { width: 144; height: parent.height }
    component Separator: Rectangle { x: 24; width: 432; height: Theme.hairline; color: Theme.lineInCard }
    // A button for a kind of pattern. Its picture has as many frames as the pattern has bands.
    component Kind: UIToggle {
        id: kind
        property int rings: 0
        property bool corners: false
        readonly property color ink: checked ? Theme.teal : Theme.text
        width: 90; height: 120
        Item {
            x: 22; y: 12; width: 46; height: 46
            Repeater {
                model: kind.rings + 1
                Rectangle {
                    anchors { fill: parent; margins: index * 7 }
                    color: "transparent"
                    border { width: 3; color: kind.ink }
                }
            }
            Repeater {
                model: kind.corners ? 4 : 0
                Rectangle {
                    readonly property bool upright: index < 2
                    x: upright ? 10 + index * 23 : 0; y: upright ? 0 : 10 + (index - 2) * 23
                    width: upright ? 3 : 46; height: upright ? 46 : 3
                    color: kind.ink
                }
            }
        }
        Label {
            y: 66; width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: kind.text; size: 26; bold: kind.checked; color: kind.ink
        }
    }
    component Side: Item {
        property alias label: caption.text
        property alias number: number
        width: 432; height: 56
        Label { id: caption; height: parent.height; size: 28; color: Theme.text2 }
        Label { id: number; x: 200; width: 176; height: parent.height; horizontalAlignment: Text.AlignRight; bold: true }
        Label { x: 384; height: parent.height; text: "mm"; size: 26; color: Theme.text3 }
    }
    component Band: Item {
        property alias label: caption.text
        width: 480; height: 96
        Label { id: caption; x: 24; height: parent.height; size: 28; color: Theme.text2 }
        IconButton { objectName: "Button_Min"; icon: "remove"; plain: true; repeating: true; size: 36; x: 172; y: 4 }
        Label { objectName: "InputField"; x: 260; width: 100; height: parent.height; horizontalAlignment: Text.AlignHCenter; bold: true }
        IconButton { objectName: "Button_Add"; icon: "add"; plain: true; repeating: true; size: 36; x: 364; y: 4 }
    }

    PanelHandle { objectName: "Btn_RightPopUp"; icon: "chevron_right" }
    Rectangle {
        objectName: "Bg"
        anchors.fill: parent
        color: Theme.card
        MouseArea { anchors.fill: parent; onWheel: {} }

        Label { x: 24; height: 106; text: "图案设置"; size: 34; bold: true }
        IconButton { objectName: "Button_Close"; icon: "close"; plain: true; x: 384; y: 9 }
        Separator { y: 104 }

        ScrollArea {
            y: 106; width: parent.width; height: foot.y - y
            Column {
                width: root.width

                ToggleGroup {
                    objectName: "Group"
                    x: 15; width: 450; height: Theme.wide ? 130 : 148
                    visible: root.hasKinds
                    Row {
                        y: Theme.wide ? 5 : 14
                        Kind { objectName: "Toggle_Hp1"; text: "单板" }
                        Kind { objectName: "Toggle_Hp2"; text: "转角"; corners: true }
                        Kind { objectName: "Toggle_Hp3"; text: "单边"; rings: 1 }
                        Kind { objectName: "Toggle_Hp4"; text: "双边"; rings: 2 }
                        Kind { objectName: "Toggle_Hp5"; text: "三边"; rings: 3 }
                    }
                }
                Separator { visible: root.hasKinds }
                Item {
                    objectName: "SizeSetting"
                    // Moves the rows closer, so that the bands can be seen to follow.
                    readonly property int near: Theme.wide ? 20 : 0
                    width: parent.width; height: 454 - 3.5 * near
                    Side { x: 24; y: 36 - parent.near; label: "宽度"; number.objectName: "InputField_Width" }
                    UISlider { objectName: "Slider_width"; x: 2; y: 88 - parent.near; width: 476; from: 50; to: 10000; step: 10 }
                    Side { x: 24; y: 188 - 2 * parent.near; label: "高度"; number.objectName: "InputField_Height" }
                    UISlider { objectName: "Slider_height"; x: 2; y: 240 - 2 * parent.near; width: 476; from: 50; to: 10000; step: 10 }
                    Label { x: 24; y: 342 - 3 * parent.near; height: 88; text: "等比缩放" }
                    Switch { objectName: "Toggle_EqualRatio"; x: 360; y: 358 - 3 * parent.near }
                }
                Separator {}
                Item {
                    width: parent.width; height: Theme.wide ? 112 : 150
                    Label { x: 24; height: parent.height; text: "中心" }
                    SegmentBar {
                        objectName: "TillingType"
                        x: 456 - width; y: (parent.height - height) / 2
                        Segment { objectName: "Toggle_Type"; text: "重复"; ink: Theme.text }
                        Segment { objectName: "Toggle_Adapt"; text: "适应"; ink: Theme.text }
                    }
                }
                Separator { visible: root.bands > 0 }
                Column {
                    objectName: "EdgesGroup"
                    topPadding: 16; bottomPadding: 16
                    Band { objectName: "Outer"; label: "外圈宽度" }
                    Band { objectName: "Middle"; label: "中圈宽度" }
                    Band { objectName: "Inner"; label: "内圈宽度" }
                }
            }
        }
        Separator { y: foot.y }
        Row {
            id: foot
            objectName: "Bottom"
            x: 24
            anchors.bottom: parent.bottom
            height: Theme.wide ? 112 : 144
            Tool { objectName: "Button_Topping"; icon: "vertical_align_top"; text: "置顶" }
            Tool { objectName: "Button_Clone"; icon: "content_copy"; text: "复制" }
            Tool { objectName: "Button_Delete"; icon: "delete_outline"; text: "删除" }
        }
    }
}
