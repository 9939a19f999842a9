import QtQuick
import Stone

// Only the bar; the class page is visible below it.
AiFrontPageBase {
    anchors.fill: parent
    Rectangle {
        objectName: "Top"
        width: parent.width; height: 136
        color: Theme.paper
        MouseArea { anchors.fill: parent }
        IconButton { objectName: "ReturnBtn"; x: 28; y: 24; icon: "arrow_back" }
        Label { x: 148; anchors.verticalCenter: parent.verticalCenter; text: "石材AI工具"; size: 44; bold: true }
        UIButton { objectName: "TaskBtn"; x: parent.width - width - 28; y: 24; icon: "checklist"; text: "任务"; interactable: false }
    }
}
