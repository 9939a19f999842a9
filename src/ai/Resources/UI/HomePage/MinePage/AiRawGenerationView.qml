import QtQuick
import Stone

AiRawGenerationBase {
    id: root
    readonly property bool bare: mode === 2  // asks for a photo of a bare room instead of a slab
    anchors.fill: parent

    component Photo: Column {
        id: photo
        property alias title: title.text
        property alias hint: hint.text
        width: parent.width  // full width, so that the panels come below it, side by side
        Label { id: title; size: 28; bold: true }
        Label { id: hint; size: 24; color: Theme.text3; bottomPadding: 8 }
        AiPicture { page: root; keeps: true; objectName: photo.objectName + "Btn" }
    }
    // A photo that changes which options are asked for. It counts as given while its panel is open.
    component Folded: FoldToggle {
        id: folded
        property string hint
        width: 332
        Column {
            Label { text: folded.hint; size: 24; color: Theme.text3; bottomPadding: 8 }
            AiPicture { page: root; keeps: true; objectName: folded.objectName + "Btn" }
        }
    }

    AiFrame {
        title: root.bare ? "毛坯照片生成效果" : "大板生成电视背景墙"
        room: "living_thumb"; stone: "jinchuan"
        mark: UIButton {
            objectName: "ApplyBtn"
            anchors { right: parent.right; bottom: parent.bottom }
            text: "石材上墙效果"; icon: "arrow_forward"
        }

        Flow {
            width: parent.width
            spacing: 24
            bottomPadding: 16
            Photo { objectName: "UpLargePanelDrawing"; visible: !root.bare; title: "大板图"; hint: "一张整板的照片" }
            Photo { objectName: "RawPhoto"; visible: root.bare; title: "毛坯照片"; hint: "空房间的照片" }
            Folded { objectName: "StoneLayoutDrawing"; visible: root.bare; text: "排版图"; hint: "石材怎样铺"; onCheckedChanged: root.AskScope(checked) }
            Folded { objectName: "ReferencImage"; text: "参考图"; hint: "想要的房间或风格"; onCheckedChanged: root.ShowOptions(checked) }
        }
        FilterItem { objectName: "Type"; title: "类型"; width: parent.width; single: true; columns: 0; size: 28 }
        Column {
            objectName: "ApplicationScope"
            visible: false
            width: parent.width
            spacing: 16
            Label { text: "应用范围"; size: 28; bold: true }
            MenuBar { objectName: "MenuBar"; width: parent.width; height: implicitHeight; onCard: true }
        }
        FilterItem { objectName: "Style"; title: "风格"; width: parent.width; single: true; columns: 0; size: 28 }

        foot: [
            AiMenuBar {
                id: shape
                page: root; name: "Scale"; caption: "比例"; text: "1 : 1"
                rowHeight: 128
                item: ScaleAiItem { onClicked: shape.close() }
            },
            AiMenuBar { page: root; name: "Clarity"; caption: "清晰度"; text: "普清" }
        ]
    }
}
