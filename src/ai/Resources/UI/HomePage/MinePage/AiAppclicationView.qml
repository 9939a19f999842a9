import QtQuick
import Stone

AiAppclicationBase {
    id: root
    anchors.fill: parent

    AiFrame {
        title: "石材上墙效果"
        room: "bed_thumb"; stone: "xuelan"

        Item {
            width: parent.width; height: 56
            Label { anchors.verticalCenter: parent.verticalCenter; text: "图片"; size: 28; bold: true }
            Label { x: diagram.x - width - 20; anchors.verticalCenter: parent.verticalCenter; text: "示意图"; size: 28 }
            Switch { id: diagram; objectName: "DiagramTog"; x: parent.width - width; onToggled: if (!checked) sketch.taken = true }
        }
        Row {
            spacing: 24
            AiPicture { objectName: "StoneUpLoad"; page: root; side: 157; caption: "石材图"; text: "上传石材图" }
            AiPicture { id: sketch; objectName: "DiagramUpLoad"; page: root; visible: diagram.checked; side: 157; caption: "示意图"; text: "上传示意图" }
        }
        FilterItem { objectName: "Type"; title: "类型"; width: parent.width; single: true; columns: 0; size: 28 }
        FilterItem { objectName: "Style"; title: "风格"; width: parent.width; single: true; columns: 0; size: 28 }
        Column {
            spacing: 16
            Label { text: "比例"; size: 28; bold: true }
            AiMenuBar {
                id: shape
                page: root; name: "Scale"; text: "4 : 3"
                rowHeight: 128
                item: ScaleAiItem { onClicked: shape.close() }
            }
        }

        foot: [
            AiMenuBar { page: root; name: "Clarity"; caption: "清晰度"; text: "普清" },
            UIButton { objectName: "SubmitBtn"; width: 332; kind: "main"; icon: "auto_awesome"; text: "提交" }
        ]
    }
}
