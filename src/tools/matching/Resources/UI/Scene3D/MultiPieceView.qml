import QtQuick
import Stone

MultiPieceBase {
    id: root
    readonly property bool phone: Theme.wide
    readonly property bool cropping: filled && !selecting
    anchors.fill: parent

    // The handle of a seam or of one side of the crop, which a finger moves along one axis.
    component Handle: Grip {
        id: handle
        property bool level: false    // moves up and down
        property color ink: Theme.teal
        property point from           // its place on the canvas before the drag
        signal dragged(point at)
        width: 88; height: 88
        onHeldChanged: if (held) from = mapToItem(canvas, 44, 44)
        onPulled: (way) => dragged(Qt.point(from.x + way.x, from.y + way.y))
        Rectangle {
            anchors.centerIn: parent
            width: handle.level ? 88 : 24; height: handle.level ? 24 : 88; radius: 12
            color: "white"
            border { width: 4; color: handle.ink }
        }
    }
    component SizeField: UIInput { width: 156; characters: "0-9"; maximumLength: 6; clearable: false; horizontalAlignment: TextInput.AlignHCenter }

    ToolWindow {
        title: "对花"
        standAlone: root.shortCut
        corner: IconButton { objectName: "Btn_Help"; icon: "play_circle_outline" }

        Item {
            id: canvas
            objectName: "Canvas"
            x: (parent.width - width) / 2
            y: (root.phone ? 140 : 344) + (816 - height) / 2
            width: root.canvas.width; height: root.canvas.height

            Item {
                anchors.fill: parent
                visible: root.filled
                Shadow { depth: "floating" }
            }
            Item { objectName: "Pieces"; anchors.fill: parent }
            CutAway { anchors.fill: parent; kept: root.crop }
            Item {
                id: frame
                objectName: "MainControl"
                visible: root.cropping
                x: root.crop.x; y: root.crop.y; width: root.crop.width; height: root.crop.height
                Rectangle { anchors { fill: parent; margins: -3 } color: "transparent"; border { width: 6; color: Theme.teal } }
                Rectangle { anchors { fill: parent; margins: 3 } color: "transparent"; border { width: 2; color: "white" } }
                Repeater {
                    // Only the number, so that a handle is not replaced while a finger holds it.
                    model: root.seams.length
                    Handle {
                        readonly property real at: root.seams[index] ?? 0
                        objectName: "Seam" + index
                        level: root.stacked
                        ink: Theme.graphite
                        x: (level ? frame.width / 2 : at - frame.x) - 44; y: (level ? at - frame.y : frame.height / 2) - 44
                        onDragged: (at) => root.SetSeam(index, level ? at.y : at.x)
                    }
                }
                Handle { objectName: "Left"; x: -44; y: (parent.height - 88) / 2; onDragged: (at) => root.SetInset(Qt.LeftEdge, at.x) }
                Handle { objectName: "Right"; x: parent.width - 44; y: (parent.height - 88) / 2; onDragged: (at) => root.SetInset(Qt.RightEdge, canvas.width - at.x) }
                Handle { objectName: "Top"; level: true; x: (parent.width - 88) / 2; y: -44; onDragged: (at) => root.SetInset(Qt.TopEdge, at.y) }
                Handle { objectName: "Bottom"; level: true; x: (parent.width - 88) / 2; y: parent.height - 44; onDragged: (at) => root.SetInset(Qt.BottomEdge, canvas.height - at.y) }
            }
            Measures {
                x: root.crop.x; y: root.crop.y; width: root.crop.width; height: root.crop.height
                distance: 84 + root.crop.y
                distanceDown: 124 + root.crop.x
                across: SizeField { objectName: "Width" }
                down: SizeField { objectName: "Height" }
            }
            Rectangle {
                anchors.centerIn: parent
                visible: !root.filled
                width: hint.width + 48; height: 72
                color: Theme.blank
                Label {
                    id: hint
                    anchors.centerIn: parent
                    text: "请在品种区将产品拖拽到操作区"; size: 28; color: Theme.text2
                    SequentialAnimation on opacity {
                        running: root.hinting
                        loops: 3
                        NumberAnimation { to: 0.3; duration: 500 }
                        NumberAnimation { to: 1; duration: 500 }
                    }
                }
            }
        }
        ToggleGroup {
            objectName: "PieceTypeGroup"
            x: root.phone ? 40 : (parent.width - width) / 2; y: root.phone ? 168 : 32
            width: bar.width; height: bar.height
            FloatingBar {
                id: bar
                horizontal: !root.phone
                LineToggle { objectName: "Two_Hor"; text: "左右双拼"; drawing: "M3 10H41V34H3Z M22 10V34M8 28L17 16M36 28L27 16" }
                LineToggle { objectName: "Two_Ver"; text: "上下双拼"; drawing: "M10 3H34V41H10Z M10 22H34M16 17L28 8M16 27L28 36" }
                LineToggle { objectName: "Three_Hor"; text: "三张横拼"; drawing: "M3 10H41V34H3Z M15.7 10V34M28.3 10V34M7 27L12 17M20 27L25 17M32 27L37 17" }
                LineToggle { objectName: "Three_Ver"; text: "三张叠拼"; drawing: "M10 3H34V41H10Z M10 15.7H34M10 28.3H34M17 12L27 7M17 25L27 20M17 37L27 32" }
                LineToggle { objectName: "Four"; text: "四拼"; drawing: "M5 5H39V39H5Z M22 5V39M5 22H39M10 17L17 10M34 17L27 10M10 27L17 34M34 27L27 34" }
            }
        }
        Column {
            anchors { right: parent.right; rightMargin: 32 }
            y: root.phone ? 168 : 508
            spacing: 16
            FloatingBar {
                ToolButton { objectName: "Btn_LR"; icon: "flip"; text: "左右镜像"; height: 112 }
                ToolButton {
                    objectName: "Btn_UD"; text: "上下镜像"; height: 112
                    Icon { x: (parent.width - width) / 2; y: 17; name: "flip"; rotation: 90 }
                }
                ToolButton { objectName: "Btn_Rotate"; icon: "rotate_right"; text: "旋转"; height: 112 }
            }
            FloatingBar { ToolButton { objectName: "Btn_Album"; icon: "add_photo_alternate"; text: "相册"; height: 112 } }
        }
        ToolFoot {
            objectName: "Buttons"
            leave: UIButton { objectName: "Btn_Close"; text: "取消"; visible: !root.shortCut }
            UIButton { objectName: "Button_Share"; text: "分享" }
            UIButton { objectName: "Btn_Save"; text: "保存"; kind: root.shortCut ? "main" : "secondary" }
            UIButton { objectName: "Button_ApplySingle"; text: "单片应用"; visible: !root.shortCut }
            UIButton { objectName: "Button_Apply"; text: "平铺应用"; kind: "main"; visible: !root.shortCut }
        }
    }
    FilmNote { visible: false; picture: "bath_thumb"; title: "认识对花"; hint: "几块石材左右、上下镜像，纹理就连成一幅画" }
}
