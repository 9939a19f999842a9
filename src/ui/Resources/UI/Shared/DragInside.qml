import QtQuick

// Lets a finger move the item that it stands in, within that one's parent: `Label { text: "石间"; DragInside {} }`.
MouseArea {
    id: root
    readonly property alias dragging: root.drag.active
    readonly property real roomX: parent ? parent.parent.width - parent.width : 0
    readonly property real roomY: parent ? parent.parent.height - parent.height : 0
    anchors.fill: parent
    preventStealing: true
    drag {
        target: parent
        threshold: 0; smoothed: false
        // What is larger than its frame stays in the middle.
        minimumX: Math.min(0, roomX / 2); maximumX: roomX > 0 ? roomX : roomX / 2
        minimumY: Math.min(0, roomY / 2); maximumY: roomY > 0 ? roomY : roomY / 2
    }
}
