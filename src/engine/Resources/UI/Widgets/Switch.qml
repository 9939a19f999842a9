import QtQuick
import Stone

UIToggle {
    id: root
    implicitWidth: 96
    implicitHeight: 56
    touchMargin: 16
    grouped: false
    Rectangle {
        anchors.fill: parent
        radius: 28
        color: root.checked ? Theme.teal : root.interactable ? Theme.border : Theme.sunk
        opacity: root.interactable || !root.checked ? 1 : 0.4
        Behavior on color { ColorAnimation { duration: Theme.choiceTime } }
    }
    Rectangle {
        x: root.checked ? 46 : 6; y: 6
        width: 44; height: 44; radius: 22
        color: root.interactable ? "white" : Theme.paper
        Behavior on x { NumberAnimation { duration: Theme.choiceTime } }
    }
}
