import QtQuick
import Stone

// The window of a tool: all that the stone library leaves free, in paper. Its title stands in the upper left corner;
// what belongs into the upper right one is its `corner`. Its content is made for the height of a 4:3 screen, and on a phone for
// more than there is; on lower screens it is shown smaller.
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
    property int beside: 0            // what a list at its left needs
    property bool standAlone: false   // without a room; the window below has its return button there
    property alias corner: corner.data
    default property alias content: board.data
    readonly property real shrunk: Theme.wide ? 0.8 : Math.min(1, height / 1536)
    readonly property real hairline: Theme.hairline / shrunk  // of the content: whole pixels there, too
    // What stands beside a list needs less room than there is without one; this much is left at both sides then.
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
            y: root.standAlone ? (Theme.wide ? 71 : 89) / root.shrunk - height / 2 : root.titleY  // as high as that button
            text: root.title; size: 34; bold: true
        }
        Row {
            id: corner
            anchors { right: parent.right; top: parent.top; rightMargin: 32; topMargin: 52 }
            spacing: 16
        }
    }
}
