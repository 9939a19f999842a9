import QtQuick
import Stone

// `options` stand in a white card above the cells; without them there is none. `head` stands above that, on paper, and
// without options it scrolls away like the cells, unless it `returns`.
CellListBase {
    id: root
    property Component cell
    property alias options: bars.data
    property alias head: head.data
    property real margin: Theme.margin
    property real gap: Theme.gap
    property real rowGap: gap
    property int topAt: 5000  // from here on there is a button back to the top
    readonly property alias panelY: header.y  // below 0 while it slides away
    property bool returns: card.visible  // the panel comes back as soon as the list goes up,
    property real staysAbove: 0          // but for so much at its top
    property bool optionsShown: true
    property bool searching: false  // the cells pale: others are on their way
    property string emptyIcon: "search_off"
    property string emptyText
    property string emptyHint
    property string awaits  // the operation that brings what is listed; until it is answered there may be some
    panel: header
    clip: true  // the panel slides out at the top

    CellTemplate { name: "MenuSpace"; Item {} }
    CellTemplate {
        name: "Empty"
        Item {
            EmptyPage { objectName: "EmptyPanel"; anchors.centerIn: parent; visible: !late.waiting; icon: root.emptyIcon; text: root.emptyText; hint: root.emptyHint }
            Spinner { objectName: "Waiting"; anchors.centerIn: parent; size: 88; visible: late.waiting && !late.visible }
            LateHint { id: late; objectName: "Missing"; anchors.centerIn: parent; awaits: root.awaits; text: "内容还没有载入" }
        }
    }
    CellTemplate {
        name: "ItemGroup"
        Item {
            height: cells.implicitHeight + root.rowGap
            ItemGroup { id: cells; x: root.margin; columns: root.columns; spacing: root.gap; item: root.cell }
        }
    }

    Rectangle {
        anchors.fill: parent
        color: Theme.paper
        opacity: root.searching ? 0.6 : 0
        Behavior on opacity {
            SequentialAnimation {
                PauseAnimation { duration: root.searching ? 300 : 0 }
                NumberAnimation { duration: Theme.pictureTime }
            }
        }
    }
    MoveTargetOne { target: root.returns ? header : null; interval: root.staysAbove }
    Binding { target: header; property: "y"; value: -root.position; when: !root.returns }
    Rectangle {
        id: header
        objectName: "FilterPanel"
        width: parent.width
        height: head.height + (card.visible ? card.height + 40 : 8)
        color: Theme.paper
        Item { id: head; width: parent.width; height: childrenRect.height }
        Card {
            id: card
            visible: root.optionsShown && bars.children.length > 0
            x: root.margin; y: head.height + 8
            width: parent.width - 2 * x; height: bars.height
            Item { id: bars; width: parent.width; height: childrenRect.y + childrenRect.height }  // the card's shadow is as high as itself
        }
    }
    TopButton { page: root; from: root.topAt }
}
