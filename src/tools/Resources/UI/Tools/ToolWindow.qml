import QtQuick
import Stone

// The window of a tool, on paper. It fills the space beside the stone library. The title is in the upper left corner,
// the item `corner` in the upper right one. The content is made for the height of a 4:3 screen, and on a phone for more
// than there is: on lower screens it is shown smaller.
//
//     ToolWindow {
//         title: "切割"
//         corner: IconButton { objectName: "Btn_Help"; icon: "play_circle_outline" }
//         …
//         ToolFoot { … }
//     }
Item {
    id: root
    objectName: "Bg"
    property string title
    property real titleY: 64
    property int beside: 0            // width for a list at its left
    property bool standAlone: false   // runs without a room; then the page below it has a return button there
    property alias corner: corner.data
    default property alias content: board.data
    readonly property real shrunk: Theme.wide ? 0.8 : Math.min(1, height / 1536)
    // Width of thin lines in the content, which is shrunk: they become whole pixels nevertheless.
    readonly property real hairline: Theme.hairline / shrunk
    // The content is as wide as the space beside a list. Without a list, this much is left at both sides.
    readonly property real spare: (width / shrunk - (Theme.wide ? 1198 / 0.8 : 1198)) / 2

    x: beside
    width: 1568 - beside; height: parent ? parent.height : 0
    AdaptInputKeyBoard {}

    Rectangle { anchors.fill: parent; visible: !root.standAlone; color: Theme.paper; MouseArea { anchors.fill: parent; onWheel: {} } }
    Item {
        id: board
        width: root.width / root.shrunk; height: root.height / root.shrunk
        scale: root.shrunk
        transformOrigin: Item.TopLeft

        Label {
            objectName: "Text_Title"
            x: root.standAlone ? 128 : 40
            // As high as the return button.
            y: root.standAlone ? (Theme.wide ? 71 : 89) / root.shrunk - height / 2 : root.titleY
            text: root.title; size: 34; bold: true
        }
        Row {
            id: corner
            anchors { right: parent.right; top: parent.top; rightMargin: 32; topMargin: 52 }
            spacing: 16
        }
    }
}
