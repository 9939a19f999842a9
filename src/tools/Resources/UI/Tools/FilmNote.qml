import QtQuick
import Stone

// Explains a tool to new users: its film, which a tap starts, and a line about its purpose.
Item {
    id: root
    property string title
    property string hint
    property string picture
    objectName: "Video"
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent } }
    Rectangle {
        objectName: "Frame"
        anchors.centerIn: parent
        width: 896; height: 680; radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        Label { x: 64; y: 44; height: 64; text: root.title; size: 44; bold: true }
        IconButton { objectName: "Close"; x: 784; y: 32; icon: "close"; plain: true }
        Picture { x: 64; y: 144; width: 768; height: 432; radius: Theme.radius; source: ":/Notes/" + root.picture + ".jpg" }
        Label { x: 64; y: 600; text: root.hint; size: 26; color: Theme.text2 }
    }
    UIButtonBase {
        objectName: "Btn_Help"
        anchors.centerIn: parent; anchors.verticalCenterOffset: 20
        width: 768; height: 432
        Rectangle {
            anchors.centerIn: parent
            width: 120; height: 120; radius: 60; color: Theme.shade
            Icon { anchors.centerIn: parent; name: "play_arrow"; size: 96; color: "white" }
        }
    }
}
