import QtQuick
import Stone

// The open room fills the screen. Tools float at its left, the stone library slides in at its right.
Scene3dHomeBase {
    id: root
    readonly property int edge: Theme.wide ? 16 : 32
    readonly property int gap: Theme.wide ? 8 : 16
    anchors.fill: parent

    // Hides everything beside the picture, in rooms with one fixed view.
    component SideMask: Rectangle {
        width: Math.max(0, (root.width - root.height * 4 / 3) / 2); height: root.height
        color: Theme.paper
        visible: root.singleView
        MouseArea { anchors.fill: parent }
    }

    Video { objectName: "Music" }
    SideMask { objectName: "LeftMask" }
    SideMask { objectName: "RightMask"; anchors.right: parent.right }
    Rectangle {
        objectName: "LoadFurniture"
        anchors.fill: parent
        color: Theme.paper
        opacity: root.switching ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: 600 } }
        MouseArea { anchors.fill: parent }
        Spinner {  // on slow devices only: mostly the view has come by then
            anchors.centerIn: parent
            size: 88
            SequentialAnimation on opacity {
                running: root.switching
                PropertyAction { value: 0 }
                PauseAnimation { duration: 1000 }
                NumberAnimation { to: 1; duration: Theme.pictureTime }
            }
        }
    }
    MouseArea { anchors.fill: parent; z: 1; visible: root.switching }  // a picture or a film would get parts of both views
    Item { objectName: "HotParent"; anchors.fill: parent; visible: !root.switching }
    ShortcutBar { objectName: "Bottom" }
    UISlider {
        objectName: "LightAndShadow"
        visible: false
        x: (parent.width - width) / 2; y: 200  // below the toast
        Card { z: -1; anchors { fill: parent; margins: -16 } depth: "floating" }
    }

    ToggleGroup {
        objectName: "Left"
        x: root.edge; y: root.edge
        width: 120; height: parent.height - 2 * y
        allowNone: true
        visible: !root.fullScreen && !root.schemesOpen

        // Bars that find no room above the last one stand in a column beside it.
        Flow {
            flow: Flow.TopToBottom
            height: parent.height - bottom.height - spacing
            spacing: root.gap
            FloatingBar { IconButton { objectName: "Btn_Return"; icon: "arrow_back"; plain: true; width: 104; height: Theme.wide ? 65 : 80 } }
            FloatingBar {
                objectName: "Top_Layout"
                ToolToggle { objectName: "Tog_Move"; icon: "open_with"; text: "移动" }
                ToolToggle { objectName: "Tog_Rotate"; icon: "rotate_right"; text: "旋转" }
                UIToggleOnce { objectName: "Tog_Split"; icon: "call_split"; text: "拆分" }
                UIToggleOnce { objectName: "Tog_Compose"; icon: "call_merge"; text: "合并" }
                ToolToggle { objectName: "Tog_Pave"; icon: "water_drop"; text: "水刀" }
                ToolToggle { objectName: "Tog_Piece"; icon: "flip"; text: "对花" }
                ToolToggle { objectName: "Tog_Cut"; icon: "content_cut"; text: "切割" }
                UIToggleOnce { objectName: "Tog_LineTypes"; icon: "border_outer"; text: "波打线" }
                UIToggleOnce { objectName: "Tog_MatteFace"; icon: "blur_on"; text: "哑光" }
                UIToggleOnce { objectName: "Toggle_Glossy"; icon: "flare"; text: "亮光" }
                ToolToggle { objectName: "Toggle_Auto"; grouped: false; icon: checked ? "pause" : "play_arrow"; text: checked ? "暂停" : "播放" }
                ToolToggle { objectName: "Toggle_Furnture"; grouped: false; icon: "chair"; text: checked ? "显示" : "隐藏" }
            }
            FloatingBar {
                objectName: "UndoRedo"
                UIFadeButton { objectName: "Btn_Undo"; icon: "undo"; text: "撤销" }
                UIFadeButton { objectName: "Btn_Redo"; icon: "redo"; text: "重做" }
            }
        }
        FloatingBar {
            id: bottom
            objectName: "Bottom_Layout"
            anchors.bottom: parent.bottom
            ToolButton { objectName: "Btn_Share"; icon: "share"; text: "分享" }
            ToolButton { objectName: "Btn_Save"; icon: "save_alt"; text: "保存" }
            ToolButton { objectName: "Tog_LeftPopUp"; icon: "fullscreen"; text: "全屏" }
        }
    }
    FloatingBar {
        x: root.edge
        anchors { bottom: parent.bottom; bottomMargin: root.edge }
        visible: root.fullScreen
        ToolButton { objectName: "Btn_QuitFullScreen"; icon: "fullscreen_exit"; text: "退出" }
    }

    // Covers the room while a tool is open. The tool's page covers this in turn; stones still come from the library.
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
        visible: !root.fullScreen

        LibraryPanel {
            open: root.libraryOpen
            dragging: root.dragging

            // The buttons that change the view stand beside the library; some of them only while it is closed.
            beside: Column {
                x: -width - root.edge; y: root.edge
                spacing: root.gap
                FloatingBar {
                    objectName: "Fold"
                    ToolToggle { objectName: "Btn_ApplyProduct"; icon: "my_location"; text: "应用品种" }
                }
                FloatingBar {
                    objectName: "Unfold"
                    visible: !root.libraryOpen
                    ToolToggle { objectName: "Tog_Furniture"; icon: "chair"; text: "家具" }
                    ToolToggle { objectName: "Tog_LightControl"; icon: "lightbulb"; text: "光影" }
                    ToolButton { objectName: "Btn_MultiLens"; icon: "cameraswitch"; text: "多镜头" }
                    ToolButton { objectName: "Btn_Film"; icon: "videocam"; text: "录像" }
                    ToolButton { objectName: "Btn_CAD"; icon: "architecture"; text: "CAD" }
                }
            }
        }
    }
}
