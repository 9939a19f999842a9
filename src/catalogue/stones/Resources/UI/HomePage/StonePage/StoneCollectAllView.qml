import QtQuick
import Stone

StoneCollect { anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot } }
