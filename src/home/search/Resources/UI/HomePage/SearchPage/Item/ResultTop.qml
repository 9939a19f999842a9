import QtQuick
import Stone

// The top of a list of results.
Rectangle {
    property alias title: title.text
    objectName: "TopMenu"
    width: parent.width; height: 136
    color: Theme.paper
    IconButton { objectName: "BackBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
    Label { id: title; x: 200; y: 36; size: 44; bold: true }
}
