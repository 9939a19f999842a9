import QtQuick
import Stone

// The panel moves in from the side, above the page that it filters.
FilterBase {
    id: root
    property real shown: 0
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; opacity: root.shown; MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} } }
    Rectangle {
        objectName: "Right"
        x: parent.width - 960 * root.shown
        width: 960 + radius; height: parent.height
        radius: Theme.radiusDialog
        color: Theme.card
        MouseArea { anchors.fill: parent }

        Label { x: 48; y: 48; text: root.title; size: 44; bold: true }
        ScrollArea {
            objectName: "ScrollView"
            y: 128
            width: 960; height: foot.y - y
            Column {
                x: 48
                topPadding: 16; bottomPadding: 48
                spacing: 48
                Repeater {
                    model: root.groups
                    FilterItem {
                        required property string modelData
                        required property int index
                        objectName: index
                        title: modelData
                    }
                }
            }
        }
        Rectangle { width: 960; height: Theme.hairline; y: foot.y; color: Theme.lineInCard }
        Row {
            id: foot
            objectName: "Bottom"
            x: 48; y: parent.height - height
            topPadding: 32; bottomPadding: 32
            spacing: 24
            UIButton { objectName: "Button_cancel"; width: 420; height: 96; text: "取消" }
            UIButton { objectName: "Button_enture"; width: 420; height: 96; kind: "main"; text: "确定" }
        }
    }
    NumberAnimation on shown { to: 1; duration: 200; easing.type: Easing.OutCubic }
}
