import QtQuick
import Stone

// A row of a white card: picture, two lines of text, actions at the right. `last` leaves out the line below it.
UIButtonBase {
    id: root
    property string detail
    property alias picture: picture
    property bool last: false
    default property alias actions: actions.data
    implicitWidth: 608
    implicitHeight: 116

    Rectangle { anchors { fill: parent; margins: 4 } radius: 12; color: root.pressed ? Theme.sunk : "transparent" }
    Picture { id: picture; objectName: "Picture"; x: 20; y: 18; width: 80; height: 80; radius: Theme.radiusSmall; outlined: true }
    Label { x: 124; y: 18; width: actions.x - x; text: root.text }
    Label { x: 124; y: 64; width: actions.x - x; text: root.detail; size: 24; color: Theme.text2 }
    Row { id: actions; x: parent.width - width - 14; anchors.verticalCenter: parent.verticalCenter }
    Rectangle { visible: !root.last; x: 124; y: parent.height - 2; width: parent.width - x - 24; height: 2; color: Theme.lineInCard }
}
