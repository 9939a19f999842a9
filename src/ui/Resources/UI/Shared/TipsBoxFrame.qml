import QtQuick
import Stone

// The dialog of every message box: title, message, `extra` items below it, and buttons.
TipsBoxBase {
    property alias title: dialog.title
    property alias cross: dialog.cross
    property alias stacked: dialog.stacked
    property alias buttons: dialog.buttons
    property alias message: message.text
    property alias extra: column.data
    anchors.fill: parent

    DialogFrame {
        id: dialog
        Column {
            id: column
            width: parent.width
            Label {
                id: message
                objectName: "Text_Message"
                visible: text !== ""
                width: parent.width
                color: Theme.text2
                lineHeight: 52
                wrapMode: Text.Wrap
                elide: Text.ElideNone
            }
        }
    }
}
