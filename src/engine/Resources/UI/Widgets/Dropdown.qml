import QtQuick
import Stone

// A field with a list of options. `caption` stands before the current option: "类别：".
DropdownBase {
    id: root
    property string caption
    property string shown: current  // the text in the field; where the user can type, it need not be an option
    property bool onCard: false
    implicitWidth: 288
    implicitHeight: Theme.touch
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.pressed ? Theme.sunk : root.onCard ? Theme.paper : Theme.card
        border { width: root.onCard ? 0 : 2; color: Theme.line }
    }
    Label {
        x: 24; width: parent.width - 84
        anchors.verticalCenter: parent.verticalCenter
        text: root.caption + root.current
        size: 28; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 22
        color: root.interactable ? Theme.text : Theme.off
    }
    Icon {
        anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
        name: "expand_more"; size: 40
        color: root.interactable ? Theme.text : Theme.off
    }
}
