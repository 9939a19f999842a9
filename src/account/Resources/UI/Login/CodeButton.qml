import QtQuick
import Stone

// Asks for a code by SMS. It is at the end of the field for the code.
UIButtonBase {
    id: root
    width: 250; height: 88
    Rectangle { y: 22; width: Theme.hairline; height: 44; color: Theme.line }
    Label {
        objectName: "Text"
        anchors.centerIn: parent
        text: "获取验证码"
        size: root.interactable ? 30 : 26
        color: !root.interactable || root.pressed ? Theme.text2 : Theme.text
    }
}
