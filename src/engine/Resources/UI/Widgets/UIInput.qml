import QtQuick
import Stone

// A text field. `tail` holds items at the right end inside the field, such as a button.
UIInputBase {
    id: root
    property string icon
    property string placeholder
    property bool onCard: false
    property bool clearable: true  // shows a button that clears the text while the user writes
    property alias tail: tail.data
    property alias inputMethodHints: edit.inputMethodHints
    property alias horizontalAlignment: edit.horizontalAlignment
    readonly property bool wrong: error !== ""
    readonly property bool empty: text === "" && edit.preeditText === ""

    implicitWidth: 608
    implicitHeight: wrong ? 88 + 54 : 88
    field: edit

    Rectangle {
        width: parent.width; height: 88
        radius: Theme.radius
        color: !root.interactable ? Theme.sunk : root.wrong ? Theme.redWash : root.onCard ? Theme.paper : Theme.card
        border {
            width: root.wrong || edit.activeFocus ? 3 : root.onCard ? 0 : 2
            color: root.wrong ? Theme.red : edit.activeFocus ? Theme.teal : Theme.line
        }
    }
    Loader {
        active: root.icon !== ""
        x: 28; y: 24
        sourceComponent: Icon { name: root.icon; size: 40; color: Theme.text3 }
    }
    TextInput {
        id: edit
        focus: true
        x: root.icon === "" ? 28 : 84
        width: clear.x - x
        height: 88
        enabled: root.interactable
        verticalAlignment: TextInput.AlignVCenter
        font { family: Theme.font; pixelSize: 30 }
        color: root.interactable ? Theme.text : Theme.off
        selectionColor: Theme.teal
        selectByMouse: true
        clip: true
        maximumLength: root.maximumLength > 0 ? root.maximumLength : 32767
        echoMode: root.masked ? TextInput.Password : TextInput.Normal
        inputMethodHints: root.masked ? Qt.ImhHiddenText | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase
                        : root.characters === "0-9" ? Qt.ImhDigitsOnly
                        : root.characters === "0-9." ? Qt.ImhFormattedNumbersOnly : Qt.ImhNone
        cursorDelegate: Rectangle {
            width: 3
            color: Theme.teal
            visible: edit.cursorVisible
            SequentialAnimation on opacity {
                running: edit.cursorVisible
                loops: Animation.Infinite
                PropertyAction { value: 1 }
                PauseAnimation { duration: 500 }
                PropertyAction { value: 0 }
                PauseAnimation { duration: 500 }
            }
        }
        onTextChanged: root.text = text
        onAccepted: root.SetFocused(false)
    }
    Label {
        visible: root.empty
        anchors { left: edit.left; right: edit.right; verticalCenter: edit.verticalCenter }
        text: root.placeholder
        color: root.interactable ? Theme.text3 : Theme.off
    }
    Loader {
        id: clear
        active: root.clearable && edit.activeFocus && !root.empty
        x: tail.x - width
        width: active ? 76 : tail.width > 0 ? 0 : 28
        height: 88
        sourceComponent: UIButtonBase {
            Icon { anchors.centerIn: parent; name: "cancel"; size: 40; color: Theme.text3 }
            onClicked: root.text = ""
        }
    }
    Row {
        id: tail
        x: parent.width - width
        height: 88
    }
    Loader {
        active: root.wrong
        y: 98; width: parent.width
        sourceComponent: Item {
            Icon { y: 5; name: "error_outline"; size: 30; color: Theme.red }
            Label { x: 40; width: parent.width - 40; height: 40; text: root.error; size: 26; color: Theme.red }
        }
    }
}
