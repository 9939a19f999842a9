import QtQuick
import Stone

// The search field of a page, with its button inside.
UIInput {
    objectName: "InputField"
    icon: "search"
    tail: UIButtonBase {
        objectName: "SearchBtn"
        width: 148; height: 88
        Rectangle {
            y: 8; width: 140; height: 72
            radius: Theme.radiusSmall
            color: parent.pressed ? Theme.line : Theme.sunk
            Label { anchors.centerIn: parent; text: "搜索" }
        }
    }
}
