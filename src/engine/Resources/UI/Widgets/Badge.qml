import QtQuick
import Stone

// A count of new things on red; "•" is a dot without a number. It sits on the upper right corner of its carrier.
Rectangle {
    property alias text: label.text
    readonly property bool dot: text === "•"

    width: dot ? 18 : Math.max(34, label.implicitWidth + 20)
    height: dot ? 18 : 34
    radius: height / 2
    color: Theme.red

    Label {
        id: label
        visible: !parent.dot
        anchors.centerIn: parent
        size: 22; bold: true; color: "white"
        font.letterSpacing: text === "•••" ? -12 : 0  // the font's dots are as wide as other characters
    }
}
