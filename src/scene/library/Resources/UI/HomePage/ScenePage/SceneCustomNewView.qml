import QtQuick
import Stone

SceneCustomNewBase {
    anchors { fill: parent; topMargin: Theme.menuTop + 112; bottomMargin: Theme.menuFoot }
    SceneCustomList {}
    SceneCustomContact {}
}
