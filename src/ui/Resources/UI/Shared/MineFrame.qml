import QtQuick
import Stone

// A panel of the page that leads to the user's own things, beside the entries of that page.
Rectangle {
    property alias title: title.text
    default property alias content: body.data
    objectName: "Frame"
    x: 560
    width: parent.width - x; height: parent.height - Theme.menuFoot
    color: Theme.paper
    MouseArea { anchors.fill: parent }
    Item {
        objectName: "Top"
        Label { id: title; objectName: "Text"; x: Theme.margin; y: 66; visible: !Theme.wide; size: 44; bold: true }
    }
    Item { id: body; y: Theme.wide ? 0 : 128; width: parent.width; height: parent.height - y }
}
