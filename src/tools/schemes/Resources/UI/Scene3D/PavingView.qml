import QtQuick
import Stone

PavingBase {
    id: root
    anchors.fill: parent

    ToolWindow {
        id: window
        title: "工字"
        titleY: 35
        beside: root.listOpen ? 370 : 0
        standAlone: root.shortCut && !root.listOpen
        Item {
            objectName: "Content"
            x: window.spare
            width: parent.width - 2 * x; height: parent.height
            Item {
                x: Theme.wide ? 196 : 241; y: Theme.wide ? 160 : 268
                width: 702; height: 702
                Item {
                    anchors.centerIn: parent
                    width: root.patch.width; height: root.patch.height
                    Shadow { depth: "floating" }
                }
                ModelView { objectName: "ComposeImg"; anchors.fill: parent }
            }
            SlotRow {}
        }
        ToolFoot {
            objectName: "Bottom"
            leave: UIButton { objectName: "Button_Cancel"; text: "取消" }
            UIButton { objectName: "Btn_Save"; text: "保存"; kind: root.shortCut ? "main" : "secondary" }
            UIButton { objectName: "Button_Apply"; text: "应用"; kind: "main"; visible: !root.shortCut }
        }
    }
}
