import QtQuick
import Stone

// The options above a list: a row of bars and buttons, and below it the bar `more`. On a low screen the two share one
// row until the user asks for all.
//
//     options: OptionRows {
//         more: "Type"
//         MenuBar { objectName: "Style"; x: 24; y: 20; width: parent.width - 48; scroll: true; onCard: true }
//     }
Item {
    id: root
    property string more
    default property alias first: row.data
    readonly property bool single: Theme.wide && !all.checked
    width: parent.width; height: bar.y + bar.height

    Item { id: row; width: root.single ? 1008 : Theme.wide ? all.x : parent.width; height: 98 }
    Rectangle {
        x: root.single ? 1008 : 24; y: root.single ? 20 : 98
        width: root.single ? 2 : parent.width - 48; height: root.single ? 64 : 2
        color: Theme.lineInCard
    }
    MenuBar {
        id: bar
        objectName: root.more
        x: root.single ? 1032 : 24; y: root.single ? 20 : 112
        width: (root.single ? all.x : parent.width) - x - 24; height: implicitHeight
        scroll: root.single; expandable: !Theme.wide; onCard: true
    }
    ExpandButton { id: all; objectName: "Unfold"; visible: Theme.wide && (checked || bar.more || bar.before); x: parent.width - width - 24; y: 20; textOn: "收起" }
}
