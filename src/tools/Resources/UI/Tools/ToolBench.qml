import QtQuick
import Stone

// The surroundings of a tool that runs without a room: paper, the return button and the stone library.
Item {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent; onWheel: {} } }
    Item {
        objectName: "Top"
        IconButton { objectName: "Button_return"; x: 24; y: Theme.wide ? 27 : 45; icon: "arrow_back"; plain: true }
    }
    Item {
        objectName: "Right"
        anchors.right: parent.right
        width: 480; height: parent.height
        Item {
            objectName: "Rect"
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: Theme.card }
            Rectangle { width: Theme.hairline; height: parent.height; color: Theme.line }
            ProductTabs {}
        }
    }
}
