import QtQuick
import Stone

Item {
    objectName: "Widgets"
    anchors.fill: parent
    Column {
        x: 80; y: 80; spacing: 24
        Label { text: "按钮"; bold: true; size: 30 }
        Repeater {
            model: ["main", "secondary", "quiet"]
            Row {
                spacing: 24
                required property string modelData
                UIButton { kind: parent.modelData; text: "保存" }
                UIButton { kind: parent.modelData; text: "保存"; interactable: false }
                UIButton { kind: parent.modelData; text: "保存"; busy: true }
                UIButton { kind: parent.modelData; text: "搜索"; icon: "search" }
            }
        }
    }
}
