import QtQuick
import Stone

// Shows how full the account's cloud is; a tap tells how to get more space. With `low`, it shows only a bar and the
// sizes.
UIButtonBase {
    id: root
    property bool low: false
    property real used: 0
    visible: !low || figures.text !== ""
    width: 488; height: low ? 65 : 192
    Card { visible: !root.low; anchors.fill: parent; color: root.pressed ? Theme.paper : Theme.card }
    Icon { visible: !root.low; x: 32; y: 28; name: "cloud" }
    Label { visible: !root.low; x: 86; y: 28; text: "云空间"; bold: true }
    Label { visible: !root.low; x: parent.width - width - 72; y: 28; text: "扩容"; size: 28 }
    Icon { visible: !root.low; x: parent.width - 68; y: 30; name: "chevron_right"; size: 40 }
    Rectangle { id: track; x: 32; y: root.low ? 8 : 88; width: parent.width - 64; height: 8; radius: 4; color: Theme.line }
    Rectangle { x: 32; y: track.y; width: track.width * root.used; height: 8; radius: 4; color: root.used > 0.98 ? Theme.red : Theme.teal }
    Label { id: figures; objectName: "Text"; x: 32; y: track.y + 20; size: 24 }
    Label { objectName: "capacity"; x: parent.width - width - 32; y: track.y + 20; size: 24; color: Theme.text2 }
}
