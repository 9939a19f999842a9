import QtQuick
import Stone

MineShareLogBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    ShareTop {}
}
