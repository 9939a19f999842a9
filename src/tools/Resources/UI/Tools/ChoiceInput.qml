import QtQuick
import Stone

// A text field with a list of choices, which opens below it.
Item {
    id: root
    property alias field: field
    property alias list: list
    property alias button: button
    implicitHeight: 88
    Dropdown { id: list; width: parent.width; opacity: 0; enabled: false; shown: field.text }
    UIInput {
        id: field
        width: parent.width
        onCard: true
        tail: IconButton { id: button; width: root.width < 180 ? 56 : 64; icon: "expand_more"; plain: true; onClicked: list.Show() }
    }
}
