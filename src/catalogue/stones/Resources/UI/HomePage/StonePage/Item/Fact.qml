import QtQuick
import Stone

// One line of facts, with a name and a value.
Item {
    property string name
    property string text
    property color line: Theme.line
    implicitWidth: 832; implicitHeight: 76
    width: implicitWidth; height: implicitHeight
    Label { anchors.verticalCenter: parent.verticalCenter; text: parent.name; color: Theme.text3 }
    Label { x: parent.name === "" ? 0 : 176; anchors.verticalCenter: parent.verticalCenter; width: parent.width - x; text: parent.text }
    Rectangle { y: parent.height - height; width: parent.width; height: Theme.hairline; color: parent.line }
}
