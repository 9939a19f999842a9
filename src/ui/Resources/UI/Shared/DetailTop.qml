import QtQuick
import Stone

// The top of a page that begins with a large picture: only the way back lies on the picture. Further down the page,
// with `shown`, there is a white bar with the content.
Item {
    id: root
    property bool shown: false
    default property alias content: bar.data
    objectName: "TopMenu"
    width: parent.width; height: 104
    Rectangle {
        id: bar
        anchors.fill: parent
        color: Theme.card
        enabled: root.shown
        opacity: root.shown ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.pictureTime } }
        MouseArea { anchors.fill: parent }
        Rectangle { y: parent.height - height; width: parent.width; height: Theme.hairline; color: Theme.line }
    }
    IconButton { objectName: "BackBtn"; icon: "arrow_back"; plain: root.shown; x: root.shown ? 40 : Theme.margin; y: root.shown ? 8 : 48 }
}
