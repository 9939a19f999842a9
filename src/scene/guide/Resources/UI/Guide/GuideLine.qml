import QtQuick
import Stone

// A gesture and what it does.
Row {
    property alias icon: icon.name
    property alias title: title.text
    property alias hint: hint.text
    width: parent.width
    spacing: 24
    Rectangle {
        width: 88; height: 88; radius: 44
        color: Theme.tealWash
        Icon { id: icon; anchors.centerIn: parent; size: 48; color: Theme.teal }
    }
    Column {
        anchors.verticalCenter: parent.verticalCenter
        Label { id: title; bold: true }
        Label { id: hint; size: 28; color: Theme.text2 }
    }
}
