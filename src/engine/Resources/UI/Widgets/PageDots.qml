import QtQuick
import Stone

Row {
    id: root
    property int count: 0
    property int current: 0
    spacing: 8
    Repeater {
        model: root.count
        Rectangle {
            required property int index
            width: index === root.current ? 48 : 16
            height: 16
            radius: 8
            color: index === root.current ? Theme.teal : Theme.card
            border { width: 2; color: Qt.alpha(Theme.shade, 0.4) }  // keeps the dots visible on white stone
            Behavior on width { NumberAnimation { duration: Theme.choiceTime } }
        }
    }
}
