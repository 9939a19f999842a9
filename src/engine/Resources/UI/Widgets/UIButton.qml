import QtQuick
import Stone

// `kind` is "main" (one on each page or dialog), "secondary" or "quiet" (text only).
UIButtonBase {
    id: root
    property string kind: "secondary"
    property string icon
    property bool iconLast: false  // the icon stands behind the text
    property int size: 30
    property int iconSize: 44
    property bool faint: false  // looks disabled but can be tapped: the tap only says why nothing happens
    readonly property color ink: faint || !interactable ? (kind === "main" ? Theme.text3 : Theme.off)
                                               : kind === "main" ? "white" : Theme.text

    implicitHeight: 88
    implicitWidth: Math.max(140, row.implicitWidth + 80)

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.kind === "main" ? (!root.interactable ? Theme.sunk : root.pressed ? Theme.graphitePressed : Theme.graphite)
             : root.pressed ? Theme.sunk : root.kind === "quiet" || !root.interactable ? "transparent" : Theme.card
        border { width: root.kind === "secondary" ? 2 : 0; color: root.interactable ? Theme.border : Theme.line }
        Behavior on color { ColorAnimation { duration: Theme.pressTime } }
    }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: 12
        visible: !root.busy
        layoutDirection: root.iconLast ? Qt.RightToLeft : Qt.LeftToRight
        Loader {
            active: root.icon !== ""
            visible: active
            anchors.verticalCenter: parent.verticalCenter
            sourceComponent: Icon { name: root.icon; size: root.iconSize; color: root.ink }
        }
        Label {
            visible: text !== ""
            text: root.text; size: root.size; bold: root.kind === "main"; color: root.ink
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    Loader {
        anchors.centerIn: parent
        active: root.busy
        sourceComponent: Spinner { color: root.kind === "main" ? "white" : Theme.graphite }
    }
}
