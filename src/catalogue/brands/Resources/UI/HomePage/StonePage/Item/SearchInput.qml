import QtQuick
import Stone

// The search field of a page, with two buttons inside: one searches, the other clears the field and is only visible
// with a text.
UIInput {
    id: root
    objectName: "InputField"
    icon: "search"
    clearable: false
    tail: [
        UIButtonBase {
            objectName: "ClearBtn"
            visible: !root.empty
            width: 88; height: 88
            Icon { anchors.centerIn: parent; name: "cancel"; size: 40; color: Theme.text3 }
            onClicked: root.text = ""
        },
        UIButtonBase {
            objectName: "SearchBtn"
            width: 148; height: 88
            Rectangle {
                y: 8; width: 140; height: 72
                radius: Theme.radiusSmall
                color: parent.pressed ? Theme.line : Theme.sunk
                Label { anchors.centerIn: parent; text: "搜索" }
            }
        }
    ]
}
