import QtQuick
import Stone

// The frame of a list at the left of the room: the return button, a title and the help film above the list.
Rectangle {
    id: root
    property string title
    default property alias content: main.data
    width: 370; height: parent.height
    color: Theme.card
    MouseArea { anchors.fill: parent; onWheel: {} }
    Rectangle { x: parent.width - width; width: Theme.hairline; height: parent.height; color: Theme.line }
    Item {
        id: main
        objectName: "Main"
        width: parent.width - 2; height: parent.height
        IconButton { objectName: "Btn_Return"; x: 8; y: Theme.wide ? 8 : 12; icon: "arrow_back"; plain: true }
    }
    Item {
        objectName: "Title"
        width: parent.width; height: 104
        Label { x: 104; y: Theme.wide ? 8 : 12; height: 88; text: root.title; size: 30; bold: true }
        IconButton { objectName: "Button_Play"; x: parent.width - 98; y: Theme.wide ? 8 : 12; icon: "play_circle_outline"; plain: true }
    }
}
