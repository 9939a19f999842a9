import QtQuick
import Stone

// Above the room: the list of rooms, and the stones to lay.
RoomPage {
    id: page
    anchors.fill: parent
    Component.onCompleted: open("living")

    FloatingBar {
        x: 32; y: 32
        Repeater {
            model: page.rooms
            UIButton { required property string modelData; text: modelData; width: 200; onClicked: page.open(modelData) }
        }
    }
    Card {
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: 360
        MouseArea { anchors.fill: parent }  // nothing below it is tapped
        Label { x: 24; y: 24; width: parent.width - 48; size: 24; text: page.surface || "点击墙面或地面"; wrapMode: Text.WrapAnywhere }
        ListView {
            objectName: "Stones"
            anchors { fill: parent; topMargin: 112; leftMargin: 24 }
            model: page.stones
            clip: true
            spacing: 16
            delegate: UIButtonBase {
                required property int index
                required property var modelData
                width: 312; height: 220
                onClicked: page.lay(index)
                Picture { width: 312; height: 170; source: "sample/art/catalogue/" + modelData.file; radius: Theme.radiusSmall; outlined: true }
                Label { y: 178; text: modelData.name; size: 24 }
            }
        }
    }
}
