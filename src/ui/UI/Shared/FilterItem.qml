import QtQuick
import Stone

FilterItemBase {
    id: root
    property string title
    property int columns: 4
    implicitWidth: 864
    implicitHeight: grid.y + grid.height

    Item {
        objectName: "Top"
        width: parent.width; height: 48
        Label { text: root.title; size: 34; bold: true; anchors.verticalCenter: parent.verticalCenter }
        Row {
            visible: !root.single
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 16
            Label { text: "全选"; size: 28; color: Theme.text2; anchors.verticalCenter: parent.verticalCenter }
            TickBox { objectName: "Toggle_All" }
        }
    }
    Grid {
        id: grid
        objectName: "GridRect"
        y: 80
        columns: root.columns
        columnSpacing: 16; rowSpacing: 24
        Repeater {
            model: root.names
            Chip {
                required property string modelData
                required property int index
                objectName: index
                text: modelData
                onCard: true
                grouped: false
                width: (root.width - 16 * (root.columns - 1)) / root.columns
            }
        }
    }
}
