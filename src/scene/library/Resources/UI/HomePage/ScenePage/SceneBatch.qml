import QtQuick
import Stone

// The common part of pages that act on many scenes. The `options` choose which scenes are listed.
Rectangle {
    property alias title: title.text
    property alias selectText: select.text
    property alias startText: start.text
    property alias startIcon: start.icon
    property alias list: list
    property alias options: list.options
    anchors.fill: parent
    color: Theme.paper
    MouseArea { anchors.fill: parent }

    CellList {
        id: list
        objectName: "ProductScrollView"
        anchors { fill: parent; topMargin: 128 }
        margin: 24; gap: 40; rowGap: 24
        columns: 4
        cell: ItemScene { width: 470; height: 512 }
    }
    Item {
        objectName: "Top"
        x: 24; y: 24
        width: parent.width - 2 * x; height: Theme.touch
        IconButton { objectName: "Button_return"; icon: "arrow_back" }
        Label { id: title; objectName: "Text_title"; x: 120; height: parent.height; size: 44; bold: true }
        Row {
            x: parent.width - width
            spacing: 16
            UIButton { id: select; objectName: "Button_Select"; icon: "checklist" }
            UIButton { id: start; objectName: "Button_Download"; kind: "main" }
        }
    }
}
