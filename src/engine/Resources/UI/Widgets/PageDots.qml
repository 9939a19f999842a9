import QtQuick
import Stone

Row {
    id: root
    property int count: 0
    property int current: 0
    spacing: 12
    Repeater {
        model: root.count
        Rectangle {
            required property int index
            width: index === root.current ? 44 : 12
            height: 12
            radius: 6
            color: index === root.current ? Theme.teal : Theme.border
            Behavior on width { NumberAnimation { duration: Theme.choiceTime } }
        }
    }
}
