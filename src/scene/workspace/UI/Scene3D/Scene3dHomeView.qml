import QtQuick
import Stone

// The open room fills the screen. Tools float at its left, the stone library slides in at its right.
Scene3dHomeBase {
    id: root
    anchors.fill: parent

    FloatingBar {
        objectName: "Left"
        x: 32; y: 32
        ToolButton { objectName: "Btn_Return"; icon: "arrow_back"; height: Theme.wide ? 65 : 80 }
    }
    Item {
        objectName: "Right"
        anchors.right: parent.right
        width: 480; height: parent.height
        Item {
            objectName: "Rect"
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: Theme.card; MouseArea { anchors.fill: parent } }
            Item { objectName: "ViewParent"; anchors { fill: parent; topMargin: 104 } }
        }
    }
}
