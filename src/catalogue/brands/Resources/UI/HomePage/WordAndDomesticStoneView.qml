import QtQuick
import Stone

// This page covers the top bar of the main menu; its lists lie below that.
WordAndDomesticStoneBase {
    anchors.fill: parent
    Rectangle { width: parent.width; height: Theme.menuTop; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ToggleGroup {
        objectName: "Top"
        width: parent.width; height: Theme.menuTop
        Row {
            x: Theme.margin; y: 24
            spacing: 56
            Tab { objectName: "WordBtn"; text: "国际矿山" }
            Tab { objectName: "DomesticBtn"; text: "国内石材" }
        }
    }
}
