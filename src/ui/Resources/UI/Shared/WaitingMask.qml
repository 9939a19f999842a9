import QtQuick
import Stone

// Lies over all pages while something must not be disturbed.
Rectangle {
    id: root
    property alias text: label.text
    property bool patient: false
    objectName: "WaitingMask"
    anchors.fill: parent
    color: Theme.dim
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    // Shows only after a moment: mostly the wait is over by then, and the user need not see that there was one.
    SequentialAnimation on opacity {
        running: root.patient
        PropertyAction { value: 0 }
        PauseAnimation { duration: 200 }
        NumberAnimation { to: 1; duration: Theme.pictureTime }
    }
    Card {
        objectName: "Card"
        anchors.centerIn: parent
        width: row.width + (close.visible ? 192 : 96); height: 136
        depth: "floating"
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 24
            Spinner { anchors.verticalCenter: parent.verticalCenter }
            Label { id: label; objectName: "Text"; anchors.verticalCenter: parent.verticalCenter }
        }
        IconButton { id: close; objectName: "Button_Close"; visible: false; x: parent.width - width - 8; y: 8; icon: "close"; plain: true; size: 32 }
    }
}
