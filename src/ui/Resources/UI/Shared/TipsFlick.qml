import QtQuick

// A hint that blinks three times and goes: `TipsFlick { Label { text: "…" } }`.
Item {
    id: root
    implicitWidth: childrenRect.width
    implicitHeight: childrenRect.height
    SequentialAnimation {
        running: true
        loops: 3
        PropertyAction { target: root; property: "opacity"; value: 1 }
        PauseAnimation { duration: 500 }
        PropertyAction { target: root; property: "opacity"; value: 0 }
        PauseAnimation { duration: 500 }
        onFinished: root.visible = false
    }
}
