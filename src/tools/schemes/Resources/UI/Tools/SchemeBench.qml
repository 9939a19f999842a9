import QtQuick
import Stone

// The whole content of a scheme editor's page: `WaveGuideProcessBase { id: root; SchemeBench { editor: root } }`. On a
// phone the slots and the cases are at the right of the pattern.
ToolWindow {
    id: window
    required property Item editor
    readonly property bool phone: Theme.wide
    title: editor.title
    titleY: 35
    beside: editor.listOpen ? 370 : 0
    standAlone: editor.shortCut && !editor.listOpen

    component Side: Item {
        id: side
        property string list
        width: 176; height: 88  // enough for five digits
        ChoiceInput {
            anchors.fill: parent
            field.objectName: "Ifd"; field.onCard: false; field.characters: "0-9"; field.maximumLength: 5; field.clearable: false
            list.objectName: side.list
        }
    }

    Item {
        objectName: "Content"
        x: window.spare
        width: parent.width - 2 * x; height: parent.height

        Row {
            x: parent.width + window.spare - 40 - width; y: window.standAlone ? 45 : 16
            spacing: 16
            UIButton { objectName: "Btn_Reset"; icon: "restart_alt"; text: "重置" }
            UIButton { objectName: "Btn_CadDownload"; text: "CAD"; faint: !window.editor.drawn }
        }

        // The pattern, in the middle of a square.
        Item {
            x: window.phone ? 196 : 241; y: window.phone ? 232 : 268
            width: 702; height: 702
            Item {
                objectName: "ComposeImg"
                anchors.centerIn: parent
                width: window.editor.shape.width; height: window.editor.shape.height
                Shadow { depth: "floating"; visible: !window.editor.hollow }
                Picture { objectName: "Picture"; anchors.fill: parent; color: "transparent" }
            }
            Item {
                objectName: "SizeGroup"
                anchors.centerIn: parent
                width: window.editor.shape.width; height: window.editor.shape.height
                Measures { anchors.fill: parent; distance: 73; distanceDown: 105 }
                Side { objectName: "Width"; list: "Dropdown_Width"; x: (parent.width - width) / 2; y: -73 - height / 2 }
                Side { objectName: "Height"; list: "Dropdown_Height"; x: -105 - width / 2; y: (parent.height - height) / 2 }
            }
        }
        ScrollArea {
            objectName: "CaseScrollView"
            x: window.phone ? 1310 : 993; y: window.phone ? 224 : 260
            width: 156; height: 718
            ToggleGroup {
                width: 156; height: column.height + 16
                Column { id: column; objectName: "Cases"; x: 8; y: 8; spacing: 47 }
            }
        }

        SlotRow {}
    }
    ToolFoot {
        objectName: "Bottom"
        leave: UIButton { objectName: "Button_Cancel"; text: "取消" }
        // These two are for the people who make the examples.
        UIButton { objectName: "Button_SaveCase"; text: "上传案例"; visible: false }
        UIButton { objectName: "Btn_Save2Photo"; text: "存入相册"; visible: false }
        UIButton { objectName: "Button_Share"; text: "分享" }
        UIButton { objectName: "Btn_Save"; text: "保存"; kind: window.editor.shortCut ? "main" : "secondary" }
        UIButton { objectName: "Button_Apply"; text: window.editor.edits ? "修改" : "应用"; kind: "main"; visible: !window.editor.shortCut }
    }
}
