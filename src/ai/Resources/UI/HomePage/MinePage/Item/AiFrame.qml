import QtQuick
import Stone

// The frame of a page: the questions are at the left, between the title and the foot; an example of the result is at
// the right.
Item {
    id: root
    property alias title: title.text
    property string room
    property string stone
    property alias foot: foot.data
    property alias mark: mark.data  // is put on the example
    default property alias content: content.data
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    Picture {
        id: example
        x: 800; y: 32
        width: parent.width - x - 32; height: parent.height - 64
        radius: Theme.radiusBar; icon: "view_in_ar"
        source: ":/Ai/rooms/" + root.room + ".jpg"
        Rectangle {
            x: 24; y: 24
            width: 80; height: 44
            radius: Theme.radiusSmall
            color: Theme.shade
            Label { anchors.centerIn: parent; text: "示例"; size: 24; color: "white" }
        }
        Card {
            x: 40; y: parent.height - height - 40
            width: Theme.wide ? 348 : 512; height: Theme.wide ? 180 : 264
            depth: "floating"; radius: Theme.radius
            Picture { anchors { fill: parent; margins: 8 } radius: Theme.radiusSmall; source: ":/Ai/catalogue/stones/" + root.stone + ".jpg" }
        }
        Item { id: mark; anchors { fill: parent; margins: 40 } }
    }
    Rectangle {
        width: 768; height: parent.height
        color: Theme.card
        ScrollArea {
            objectName: "Left"
            y: 136
            width: parent.width; height: parent.height - y - 152
            Column { id: content; x: 40; width: 688; topPadding: 12; bottomPadding: 32; spacing: 32 }
        }
        IconButton { objectName: "ReturnBtn"; x: 40; y: 24; icon: "arrow_back" }
        Label { id: title; x: 156; y: 36; width: parent.width - x - 40; size: 44; bold: true }
        Rectangle { y: parent.height - 152; width: parent.width; height: Theme.hairline; color: Theme.line }
        Row { id: foot; x: 40; y: parent.height - 120; spacing: 24 }
    }
}
