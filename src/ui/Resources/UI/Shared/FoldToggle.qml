import QtQuick
import Stone

// A panel that is folded to its head until the user opens it: `FoldToggle { text: "参考图"; width: 600; Column { … } }`.
Item {
    id: root
    default property alias content: body.data
    property alias text: label.text
    property alias checked: toggle.checked
    property real foldHeight: Theme.touch
    clip: true
    implicitHeight: foldHeight + (checked ? body.height : 0)
    Behavior on implicitHeight { NumberAnimation { id: fold; duration: 250; easing.type: Easing.InOutQuad } }

    UIToggle {
        id: toggle
        grouped: false
        width: root.width; height: root.foldHeight
        Label { id: label; anchors.verticalCenter: parent.verticalCenter; size: 28; bold: true }
        Icon {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            name: toggle.checked ? "expand_less" : "expand_more"
        }
    }
    Item {
        id: body
        y: root.foldHeight
        width: root.width; height: childrenRect.height
        visible: root.checked || fold.running
        enabled: root.checked
    }
}
