import QtQuick
import Stone

// `options` stand in a white card above the cells; without options there is no card. `head` stands above the card, on
// paper. Without options, `head` scrolls away like the cells, unless it `returns`.
CellListBase {
    id: root
    property Component cell
    property alias options: bars.data
    property alias head: head.data
    property real margin: Theme.margin
    property real gap: Theme.gap
    property real rowGap: gap
    property int topAt: 5000  // from this position on there is a button back to the top
    readonly property alias panelY: header.y  // below 0 while it slides away
    property bool returns: card.visible  // the panel comes back as soon as the list goes up,
    property real staysAbove: 0          // except for this height at the panel's top
    property bool optionsShown: true
    property bool searching: false  // the cells are pale while others are searched for
    property string emptyIcon: "search_off"
    property string emptyText
    property string emptyHint
    property string awaits  // the request that brings what the list shows; an empty list waits for its answer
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
            // an item of its own, because the card's children include a shadow as high as the card
            Item { id: bars; width: parent.width; height: childrenRect.y + childrenRect.height }
        }
    }
    TopButton { page: root; from: root.topAt }
}
