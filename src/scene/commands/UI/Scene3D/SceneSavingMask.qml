import QtQuick
import Stone

// Lies over the room and its page while a design is being saved.
Rectangle {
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
            Label { objectName: "Text"; anchors.verticalCenter: parent.verticalCenter; text: "正在保存…" }
        }
    }
}
