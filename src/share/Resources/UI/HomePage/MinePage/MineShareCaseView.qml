import QtQuick
import Stone

MineShareCaseBase {
    anchors { fill: parent; leftMargin: 560; bottomMargin: Theme.menuFoot }
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ShareTop {}
}
