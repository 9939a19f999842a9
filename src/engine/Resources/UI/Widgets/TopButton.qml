import QtQuick
import Stone

// Goes back to the top of a long page; shown once the page has scrolled past `from`. It stands in the margin, where it
// covers nothing.
UIButtonBase {
    id: root
    property var page
    property real from: 2000
    objectName: "GotoTopBtn"
    visible: page.position > from
    x: parent.width - width - 4; y: parent.height - height - 32
    implicitWidth: 72; implicitHeight: Theme.touch; touchMargin: 8
    onClicked: page.position = 0
    Card { anchors.fill: parent; depth: "floating"; color: root.pressed ? Theme.sunk : Theme.card }
    Icon { anchors.centerIn: parent; name: "arrow_upward" }
}
