import QtQuick
import Stone

// Shows the phone number for ordering a custom scene.
DialogFrame {
    id: root
    property string phone
    objectName: "Message"
    anchors { topMargin: -Theme.menuTop - 112; bottomMargin: -Theme.menuFoot }  // covers the bars round its page, too
    visible: false
    title: "在线定制"
    Column {
        width: parent.width
        spacing: 16
        Label { width: parent.width; text: "发来户型与照片，设计师做成可以换石材的场景，完成后出现在这里。"; color: Theme.text2; lineHeight: 52; wrapMode: Text.Wrap }
        Label { objectName: "Phone"; text: root.phone === "" ? "正在获取联系电话…" : root.phone; size: root.phone === "" ? 30 : 56; bold: root.phone !== "" }
    }
    buttons: UIButton { objectName: "Submit"; text: "知道了"; kind: "main" }
}
