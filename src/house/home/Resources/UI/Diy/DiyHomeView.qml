import QtQuick
import Stone

// The plan fills the screen. Its tools float at the left, the panel with items and stones slides in at the right.
DiyHomeBase {
    id: root
    readonly property int edge: Theme.wide ? 16 : 32
    readonly property int gap: Theme.wide ? 8 : 16
    readonly property int cell: Theme.wide ? 65 : 100  // all tools fit on a tablet
    anchors.fill: parent

    EmptyPage { anchors.centerIn: parent; visible: root.isBare; icon: "draw"; text: "先在2D中画出房间" }
    ShortcutBar { objectName: "Bottom"; topEdge: Theme.wide ? 116 : 160 }

    ToggleGroup {
        objectName: "Left"
        x: root.toolsOpen ? root.edge : -width - root.edge; y: root.edge
        width: 120; height: parent.height - 2 * y
        allowNone: true
        Behavior on x { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }

        FloatingBar {
            id: back
            IconButton { objectName: "Btn_Return"; icon: "arrow_back"; plain: true; width: 104; height: Theme.wide ? 65 : 80 }
        }
        Card {
            y: back.height + root.gap
            width: parent.width; height: Math.min(tools.height + 16, foot.y - root.gap - y)
            depth: "floating"
            ScrollArea {  // for low screens
                anchors { fill: parent; margins: 8 }
                Column {
                    id: tools
                    objectName: "Top_Layout"
                    component Cell: ToolButton { implicitHeight: root.cell }
                    component Tool: ToolToggle { implicitHeight: root.cell }
                    Cell { objectName: "Tog_Save"; icon: "save_alt"; text: "保存" }
                    Cell { objectName: "Tog_Clear"; icon: "layers_clear"; text: "清空" }
                    Cell { objectName: "Tog_Open"; icon: "folder_open"; text: "打开" }
                    Cell { objectName: "Tog_ZoomAdd"; icon: "zoom_in"; text: "放大" }
                    Cell { objectName: "Tog_ZoomMinus"; icon: "zoom_out"; text: "缩小" }
                    Tool { objectName: "Tog_Move"; icon: "open_with"; text: "移动" }
                    Tool { objectName: "Tog_Rotate"; icon: "rotate_right"; text: "旋转" }
                    Tool { objectName: "Tog_Pave"; icon: "water_drop"; text: "水刀" }
                    Tool { objectName: "Tog_Piece"; icon: "flip"; text: "对花" }
                    Tool { objectName: "Tog_Cut"; icon: "content_cut"; text: "切割" }
                }
            }
        }
        Column {
            id: foot
            anchors.bottom: parent.bottom
            spacing: root.gap
            FloatingBar {
                objectName: "UndoRedo"
                UIFadeButton { objectName: "Btn_Undo"; icon: "undo"; text: "撤销"; implicitHeight: root.cell }
                UIFadeButton { objectName: "Btn_Redo"; icon: "redo"; text: "重做"; implicitHeight: root.cell }
            }
            FloatingBar {
                IconButton { objectName: "Tog_LeftPopUp"; icon: "chevron_left"; plain: true; width: 104; height: Theme.wide ? 65 : 80 }
            }
        }
    }
    PanelHandle { objectName: "Btn_LeftPopUp"; onScreen: true; icon: "chevron_right"; visible: !root.toolsOpen }

    Item { objectName: "Hint"; x: 152; y: Theme.wide ? 54 : 98; width: parent.width - 480 - x; height: 200; clip: true }
    SegmentBar {
        objectName: "ViewModeGroup"
        depth: "floating"
        x: (152 + root.width - 480 - width) / 2; y: root.edge
        Segment { objectName: "Toggle_2D"; text: "2D" }
        Segment { objectName: "Toggle_3D"; text: "3D" }
    }

    // Covers the plan while a tool is open; stones still come from the panel.
    Rectangle {
        objectName: "MainMask"
        anchors.fill: parent
        color: Theme.dim
        visible: false
        MouseArea { anchors.fill: parent }
    }

    Item {
        objectName: "Right"
        anchors.right: parent.right
        width: 480; height: parent.height
        LibraryPanel {
            open: root.libraryOpen
            dragging: root.dragging
            hasPlan: true
        }
    }
}
