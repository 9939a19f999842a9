import QtQuick
import Stone

// A row of a white card: `caption` above its text, `hint` below, `value` and any further items at the right. A line
// parts it from the row above.
UIButtonBase {
    id: root
    property string icon
    property string caption
    property string hint
    property string value
    property bool isNew: false
    property bool opens: true
    default property alias extra: tail.data
    width: parent.width
    height: hint === "" ? 118 : 134

    Rectangle { anchors { fill: parent; margins: 4 } radius: 12; color: root.pressed && root.opens ? Theme.sunk : "transparent" }
    Rectangle { visible: root.y > 0; x: 100; width: parent.width - x - 32; height: Theme.hairline; color: Theme.lineInCard }
    Icon { x: 32; anchors.verticalCenter: parent.verticalCenter; name: root.icon }
    Column {
        x: 100; width: tail.x - x - 16
        anchors.verticalCenter: parent.verticalCenter
        Label { visible: text !== ""; width: parent.width; text: root.caption; size: 24; color: Theme.text2 }
        Label {
            readonly property bool missing: root.text === "" && root.caption !== ""
            width: parent.width
            text: missing ? "未填写" : root.text
            color: missing ? Theme.off : Theme.text
        }
        Label { visible: text !== ""; width: parent.width; text: root.hint; size: 24; color: Theme.text2 }
    }
    Row {
        id: tail
        x: parent.width - width - 32
        anchors.verticalCenter: parent.verticalCenter
        spacing: 24
        Mark { visible: root.isNew; anchors.verticalCenter: parent.verticalCenter }
        Label { visible: text !== ""; anchors.verticalCenter: parent.verticalCenter; text: root.value; color: Theme.text2 }
        Icon { visible: root.opens; anchors.verticalCenter: parent.verticalCenter; name: "chevron_right"; size: 40; color: Theme.text3 }
    }
}
