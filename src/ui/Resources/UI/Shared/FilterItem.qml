import QtQuick
import Stone

FilterItemBase {
    id: root
    property string title
    property int columns: 4  // 0: each option as wide as its text
    property int size: 34
    implicitWidth: 864
    implicitHeight: grid.y + grid.height - 8

    Item {
        objectName: "Top"
        width: parent.width; height: 48
        Label { text: root.title; size: root.size; bold: true; anchors.verticalCenter: parent.verticalCenter }
        Row {
            visible: !root.single
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 16
            Label { text: "全选"; size: 28; color: Theme.text2; anchors.verticalCenter: parent.verticalCenter }
            TickBox { objectName: "Toggle_All" }
        }
    }
    Flow {
        id: grid
        objectName: "GridRect"
        y: root.size < 34 ? 56 : 80
        width: root.width
        spacing: 16
        Repeater {
            model: root.names
            Item {
                required property string modelData
                required property int index
                width: chip.width; height: chip.height + 8  // rows are further apart than columns
                Chip {
                    id: chip
                    objectName: parent.index
                    text: parent.modelData
                    onCard: true
                    grouped: false
                    // A long name takes several columns.
                    readonly property real column: Math.floor((root.width + 16) / root.columns)
                    width: root.columns > 0 ? column * Math.min(root.columns, Math.ceil((implicitWidth - 8) / column)) - 16 : implicitWidth
                }
            }
        }
    }
}
