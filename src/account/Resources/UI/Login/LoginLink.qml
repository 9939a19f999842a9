import QtQuick
import Stone

// A link to a document that the user can read before agreeing.
UIButtonBase {
    id: root
    implicitWidth: label.implicitWidth
    implicitHeight: 44
    touchMargin: 22
    Label { id: label; anchors.verticalCenter: parent.verticalCenter; text: root.text; size: 28; color: root.pressed ? Theme.text2 : Theme.text }
}
