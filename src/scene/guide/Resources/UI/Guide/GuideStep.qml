import QtQuick
import Stone

// A step of a guide, in the GuideMask over a page. It says what to do with the control at the path `target`, which
// begins below the canvas. The step stands on one `side` of the control; `inside` puts it into a room, `foot` into a
// page.
Card {
    id: setup
    property int step
    property string target
    property string side: "right"  // left, above, below; inside, foot
    readonly property bool isInside: side === "inside" || side === "foot"
    readonly property real margin: side === "inside" ? -160 : 0  // leaves out the tools round a room
    property string title
    property string hint
    property bool touch: true  // whether the control can be used; otherwise it is only looked at
    property bool skips: true  // whether the tutorial can be left here
    default property alias more: more.data
    readonly property rect hole: parent.hole
    readonly property int gap: 40
    readonly property point free: ({
        right: Qt.point(hole.right + gap, hole.y + (hole.height - height) / 2),
        left: Qt.point(hole.x - gap - width, hole.y + (hole.height - height) / 2),
        above: Qt.point(hole.x + (hole.width - width) / 2, hole.y - gap - height),
        below: Qt.point(hole.x + (hole.width - width) / 2, hole.bottom + gap),
        inside: Qt.point(hole.x + (hole.width - width) / 2, hole.y + gap),
        foot: Qt.point(hole.right - width - gap, hole.bottom - height - gap)
    })[side]
    function inPage(at, size, page) { return Math.max(32, Math.min(page - size - 32, at)) }

    objectName: "Setup" + step
    visible: false
    depth: "floating"
    x: inPage(free.x, width, parent.width)
    y: inPage(free.y, height, parent.height)
    width: 592
    height: Math.max(icon.height, words.height) + (skips ? 40 : 64)

    // Points at the middle of the control.
    Rectangle {
        visible: !setup.isInside
        readonly property bool beside: setup.side === "left" || setup.side === "right"
        x: setup.side === "right" ? -14 : setup.side === "left" ? setup.width - 14 : hole.x + hole.width / 2 - setup.x - 14
        y: beside ? hole.y + hole.height / 2 - setup.y - 14 : setup.side === "below" ? -14 : setup.height - 14
        width: 28; height: 28
        rotation: 45
        color: Theme.card
    }
    Rectangle {
        id: icon
        x: 32; y: 32
        width: 88; height: 88; radius: 44
        color: Theme.tealWash
        Icon { anchors.centerIn: parent; name: "touch_app"; size: 48; color: Theme.teal }
    }
    Column {
        id: words
        x: 144; y: 32
        width: parent.width - x - 32
        spacing: 4
        Label { text: setup.title; size: 34; bold: true; width: parent.width }
        Label { text: setup.hint; size: 28; color: Theme.text2; width: parent.width; wrapMode: Text.Wrap }
        Column { id: more; width: parent.width }
        UIButton { objectName: "Skip"; visible: setup.skips; x: -40; kind: "quiet"; text: "跳过引导" }
    }
}
