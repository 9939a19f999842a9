import QtQuick
import Stone

// The toast: a graphite bar that slides in from above. Its icon marks what needs attention.
TipsBase {
    id: root
    property string icon
    property string text
    anchors.fill: parent

    Rectangle {
        objectName: "Content"
        anchors.horizontalCenter: parent.horizontalCenter
        y: -height
        width: Math.min(row.width + 96, parent.width - 160)
        height: 96
        radius: Theme.radiusBar
        color: Theme.graphite
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 24
            Item {
                objectName: "shake"
                width: 46; height: 46
                anchors.verticalCenter: parent.verticalCenter
                Icon { name: root.icon; size: 46; color: "white" }
            }
            Label {
                objectName: "Text"
                text: root.text; color: "white"
                width: Math.min(implicitWidth, 1700)
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
}
