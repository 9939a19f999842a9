import QtQuick
import Stone

// The buttons at the foot of a tool's window. The button that leaves the tool is at the left, the others at the right,
// with the main one last. Hidden buttons leave no gap.
//
//     ToolFoot {
//         leave: UIButton { objectName: "Button_Cancel"; text: "取消" }
//         UIButton { objectName: "Btn_Save"; text: "保存" }
//         UIButton { objectName: "Button_Apply"; text: "应用"; kind: "main" }
//     }
Item {
    id: root
    property alias leave: leave.data
    default property alias buttons: row.data
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 40; rightMargin: 40; bottomMargin: 32 }
    height: 96

    function fit(buttons) {
        for (let i = 0; i < buttons.length; ++i) {
            const button = buttons[i]
            button.height = 96
            button.width = Qt.binding(() => button.kind === "main" ? 264 : Math.max(176, button.implicitWidth))
        }
    }
    Row { id: leave; onChildrenChanged: root.fit(children) }
    Row { id: row; anchors.right: parent.right; spacing: 16; onChildrenChanged: root.fit(children) }
}
