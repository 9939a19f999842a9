import QtQuick
import QtQuick.Shapes
import Stone

CuttingBase {
    id: root
    readonly property bool phone: Theme.wide
    anchors.fill: parent

    component Hint: Label { size: 28; color: Theme.text2 }

    // Blinks round the sizes when the page opens, to show where they are set.
    component Selected: Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border { width: 3; color: Theme.teal }
        opacity: 0
        SequentialAnimation on opacity {
            loops: 5
            PropertyAction { value: 1 }
            PauseAnimation { duration: 200 }
            PropertyAction { value: 0 }
            PauseAnimation { duration: 200 }
        }
    }

    ToolWindow {
        id: tool
        title: "切割"
        standAlone: root.shortCut
        corner: IconButton { objectName: "Btn_Help"; icon: "play_circle_outline" }

        ToggleGroup {
            objectName: "CutType"
            x: root.phone ? 40 : (parent.width - width) / 2; y: root.phone ? 168 : 32
            width: bar.width; height: bar.height
            FloatingBar {
                id: bar
                horizontal: !root.phone
                LineToggle { objectName: "Toggle_Hor"; text: "横向拉槽"; drawing: "M5 7H39V37H5Z M5 17H39M5 27H39" }
                LineToggle { objectName: "Toggle_Ver"; text: "竖向拉槽"; drawing: "M5 7H39V37H5Z M16.3 7V37M27.7 7V37" }
                LineToggle { objectName: "Toggle_Cross"; text: "连续切"; drawing: "M5 7H39V37H5Z M16.3 7V37M27.7 7V37M5 22H39" }
                LineToggle { objectName: "Toggle_CrissCross"; text: "工字切"; drawing: "M5 7H39V37H5Z M5 17H39M5 27H39M22 7V17M15 17V27M29 17V27M22 27V37" }
                LineToggle { objectName: "Toggle_Single"; text: "单片切割"; drawing: "M5 7H39V37H5Z M14 15H30V29H14Z" }
            }
        }

        // The slab
        Item {
            id: area
            property bool lit: false  // the user holds a stone over it
            objectName: "Area"
            x: (parent.width - width) / 2; y: root.phone ? 96 : 300
            width: 816; height: 544

            EmptyPiece {
                anchors.fill: parent
                visible: !root.filled
                lit: area.lit
                Hint { objectName: "Text"; anchors.centerIn: parent; text: "请在品种区将产品拖拽到操作区" }
            }
            Rectangle {
                id: slab
                objectName: "CutImage"
                anchors.centerIn: parent
                visible: root.filled
                width: root.area.width; height: root.area.height
                color: Theme.sunk
                Shadow { depth: "floating" }
                Picture { objectName: "Picture"; anchors.fill: parent }
                CutAway { anchors.fill: parent; kept: Qt.rect(frame.x, frame.y, frame.width, frame.height) }
                Item {
                    id: frame
                    objectName: "GapImage"
                    width: root.frame.width; height: root.frame.height
                    Shape {
                        anchors.fill: parent
                        ShapePath { strokeColor: "#50000000"; strokeWidth: 4 * tool.hairline; fillColor: "transparent"; PathSvg { path: root.lines } }
                        ShapePath { strokeColor: "white"; strokeWidth: 2 * tool.hairline; fillColor: "transparent"; PathSvg { path: root.lines } }
                    }
                    Rectangle { anchors { fill: parent; margins: -tool.hairline } color: "transparent"; border { width: 3 * tool.hairline; color: "#50000000" } }
                    Rectangle { anchors.fill: parent; color: "transparent"; border { width: tool.hairline; color: "white" } }
                    DragInside {}
                }
                Measures {
                    anchors.fill: parent
                    across: Label { text: root.slab.width }
                    down: Label { text: root.slab.height; rotation: -90 }
                }
                SelectionRing { visible: area.lit }
            }
        }
        FloatingBar {
            objectName: "Tools"
            anchors { right: parent.right; rightMargin: 32 }
            y: root.phone ? 168 : 452
            ToolButton { objectName: "Btn_RotateCut"; icon: "crop_rotate"; text: "裁剪"; height: 112 }
            ToolButton { objectName: "Btn_Import"; icon: "add_photo_alternate"; text: "相册"; height: 112 }
        }
        Hint {
            objectName: "Text_Desc"
            anchors.horizontalCenter: parent.horizontalCenter
            y: root.phone ? 656 : 890
            text: root.description
        }

        Card {
            id: panel
            readonly property int row: root.phone ? 140 : 160
            objectName: "Content"
            anchors.horizontalCenter: parent.horizontalCenter
            y: root.phone ? 712 : 1019
            width: 1264; height: 2 * row

            Item {
                objectName: "Size"
                height: panel.row
                Hint { x: 40; height: parent.height; text: "单片尺寸" }
                Item {
                    objectName: "Width"
                    x: 200; y: (parent.height - 88) / 2; width: 196; height: 88
                    ChoiceInput { anchors.fill: parent; field.objectName: "Ifd"; field.characters: "0-9"; field.maximumLength: 5; field.clearable: false; list.objectName: "Dropdown_Width" }
                    Selected { objectName: "Selected" }
                }
                Icon { x: 414; y: (parent.height - height) / 2; name: "close"; size: 32 }
                Item {
                    objectName: "Height"
                    x: 464; y: (parent.height - 88) / 2; width: 196; height: 88
                    ChoiceInput { anchors.fill: parent; field.objectName: "Ifd"; field.characters: "0-9"; field.maximumLength: 5; field.clearable: false; list.objectName: "Dropdown_Height" }
                    Selected { objectName: "Selected" }
                }
                Hint { x: 684; height: parent.height; text: "mm"; color: Theme.text3 }
            }
            ToggleGroup {
                objectName: "GapType"
                x: 824; y: (panel.row - height) / 2
                width: looks.width; height: looks.height
                Row {
                    id: looks
                    LineToggle { objectName: "Toggle_Flat"; text: "平缝"; drawing: "M3 15H18V29H3M41 15H26V29H41" }
                    LineToggle { objectName: "Toggle_Bevel"; text: "斜角"; drawing: "M3 15H12L18 21V29H3M41 15H32L26 21V29H41" }
                    LineToggle { objectName: "Toggle_Notch"; text: "凹槽"; drawing: "M3 15H13V23H20V29H3M41 15H31V23H24V29H41" }
                }
            }
            Rectangle { x: 40; y: panel.row; width: parent.width - 80; height: Theme.hairline; color: Theme.lineInCard }
            Item {
                objectName: "GapWidth"
                y: panel.row; height: panel.row
                Hint { x: 40; height: parent.height; text: "缝隙宽度" }
                UISlider { id: gap; objectName: "Slider"; x: 184; y: (parent.height - height) / 2; width: 900; buttons: true; from: 0; to: 30; step: 1; value: 10; unit: " mm" }
                Label { x: 1100; width: 124; height: parent.height; text: gap.value + " mm"; bold: true; horizontalAlignment: Text.AlignRight }
            }
        }

        ToolFoot {
            objectName: "BtnGroup"
            leave: UIButton { objectName: "Button_Cancel"; text: "取消"; visible: !root.shortCut }
            UIButton { objectName: "Btn_Share"; text: "分享" }
            UIButton { objectName: "Btn_Save"; text: "保存"; kind: root.shortCut ? "main" : "secondary" }
            UIButton { objectName: "Btn_Apply"; text: "应用"; kind: "main"; visible: !root.shortCut }
        }
    }
    CropFrame { objectName: "Crop"; visible: false }
}
