import QtQuick
import Stone

// An option in a row of options. `dot` is the colour that the option stands for; `onCard` is set for chips on white.
UIToggle {
    id: root
    property color dot: "transparent"
    property string badge
    property bool onCard: false
    readonly property bool dotted: dot.a > 0
    implicitWidth: label.implicitWidth + 52 + (dotted ? 38 : 0)
    implicitHeight: 64
    touchMargin: 12

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.checked ? Theme.teal : root.pressed ? Theme.line : root.onCard ? Theme.paper : Theme.card
        opacity: root.interactable ? 1 : 0.5
        Behavior on color { ColorAnimation { duration: Theme.choiceTime } }
    }
    Loader {
        active: root.dotted
        x: 26; y: 19
        sourceComponent: Rectangle { width: 26; height: 26; radius: 13; color: root.dot; border { width: 2; color: "#1F000000" } }
    }
    Label {
        id: label
        anchors.verticalCenter: parent.verticalCenter
        x: root.dotted ? 64 : (root.width - width) / 2
        text: root.text
        size: 28
        bold: root.checked
        color: root.checked ? "white" : root.interactable ? Theme.text : Theme.off
    }
    Loader {
        active: root.badge !== ""
        x: parent.width - width / 2 - 4; y: 3 - height / 2
        sourceComponent: Badge { text: root.badge }
    }
}
