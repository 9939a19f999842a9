import QtQuick
import Stone

MovablePopUpBase {
    id: root
    anchors.fill: parent

    Rectangle { id: dim; anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} } }
    // The picture shrinks on a low screen; the buttons keep their size.
    Item {
        id: frame
        objectName: "Frame"
        anchors.centerIn: parent
        height: Math.min(1240, root.height - 64)
        width: height * 1030 / 1240
        UIRawImage { objectName: "Image"; anchors.fill: parent; radius: Theme.radiusDialog; icon: "image" }
        UIButton {
            objectName: "GoToBtn"
            x: (parent.width - width) / 2; y: parent.height - height - 52
            width: 400; height: 96
            kind: "main"; text: "去看看"
        }
        UIButtonBase {
            id: cancel
            objectName: "CancelBtn"
            x: parent.width + 32
            width: Theme.touch; height: Theme.touch
            Rectangle { anchors.fill: parent; radius: 44; color: cancel.pressed ? Theme.sunk : Theme.card }
            Icon { anchors.centerIn: parent; name: "close"; size: 44 }
        }
    }
    ParallelAnimation {
        running: true
        NumberAnimation { target: frame; property: "scale"; from: 0.96; to: 1; duration: 200; easing.type: Easing.OutCubic }
        NumberAnimation { targets: [frame, dim]; property: "opacity"; from: 0; to: 1; duration: 200; easing.type: Easing.OutCubic }
    }
}
