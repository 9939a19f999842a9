import QtQuick
import Stone

// `buttons` adds − and + at the ends. While a finger holds the knob, `text` shows above it, or else the number followed
// by `unit`.
UISliderBase {
    id: root
    property bool buttons: false
    property string unit
    readonly property color ink: interactable ? Theme.teal : Theme.off

    implicitWidth: 608
    implicitHeight: Theme.touch
    inset: buttons ? 88 + 40 : 22

    Rectangle {
        id: track
        x: root.inset; width: root.width - 2 * x
        height: 8; radius: 4
        anchors.verticalCenter: parent.verticalCenter
        color: Theme.line
        Rectangle { width: knob.x + 22; height: 8; radius: 4; color: root.ink }
        Rectangle {
            id: knob
            x: root.position * track.width - 22; y: -18
            width: 44; height: 44; radius: 22
            color: "white"
            border { width: 4; color: root.ink }
        }
    }
    Loader {
        active: root.pressed
        z: -1  // the light around the knob lies behind it
        x: track.x + knob.x + 22
        sourceComponent: Item {
            Rectangle { x: -40; y: 4; width: 80; height: 80; radius: 40; color: Theme.teal; opacity: 0.2 }
            Rectangle {
                x: -width / 2; y: -46
                width: number.implicitWidth + 32; height: 44; radius: Theme.radiusSmall
                color: Theme.graphite
                Label {
                    id: number
                    anchors.centerIn: parent
                    size: 24; color: "white"
                    text: root.text || (root.step >= 1 ? Math.round(root.value) : root.value.toFixed(2)) + root.unit
                }
            }
        }
    }
    Loader {
        active: root.buttons
        anchors.fill: parent
        sourceComponent: Item {
            IconButton { icon: "remove"; repeating: true; interactable: root.interactable; onClicked: root.StepBy(-1) }
            IconButton { icon: "add"; repeating: true; interactable: root.interactable; onClicked: root.StepBy(1); anchors.right: parent.right }
        }
    }
}
