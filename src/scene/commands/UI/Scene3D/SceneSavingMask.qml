import QtQuick
import Stone

// Lies over the room and its page while pictures are taken of it.
Rectangle {
    property alias text: label.text
    objectName: "SceneSavingMask"
    anchors.fill: parent
    color: Theme.dim
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    Card {
        anchors.centerIn: parent
        width: row.width + 96; height: 136
        depth: "floating"
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 24
            Spinner { anchors.verticalCenter: parent.verticalCenter }
            Label { id: label; objectName: "Text"; anchors.verticalCenter: parent.verticalCenter }
        }
    }
}
