import QtQuick
import Stone

// Shows by `position` how far something is; its text, such as "38MB/61MB", stands under the line. Where the end is
// unknown, use a Spinner.
UISliderBase {
    id: root
    property color trackColor: Theme.line
    property color textColor: Theme.text2
    implicitWidth: 440
    implicitHeight: text === "" ? 8 : 50
    enabled: false
    Rectangle {
        width: parent.width; height: 8; radius: 4
        color: root.trackColor
        Rectangle { width: root.position > 0 ? Math.max(8, root.position * parent.width) : 0; height: 8; radius: 4; color: Theme.teal }
    }
    Label { visible: text !== ""; y: 16; text: root.text; size: 24; color: root.textColor }
}
