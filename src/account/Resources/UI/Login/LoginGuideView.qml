import QtQuick
import Stone

LoginGuideBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.night; MouseArea { anchors.fill: parent } }
    Item {
        objectName: "Frame"
        anchors.fill: parent
        Video { objectName: "Image"; anchors.fill: parent }
        IconButton { objectName: "CloseBtn"; x: parent.width - width - 32; y: 32; icon: "close" }
        UIButton { objectName: "NextBtn"; x: (parent.width - width) / 2; y: parent.height - height - 80; width: 400; height: 96; text: "开始使用" }
    }
}
