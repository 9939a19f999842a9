import QtQuick
import Stone

// A small mark: kind "new" (新), "feature" (VR, CAD, HW; lies on a picture) or "stone" (the name of a stone).
Rectangle {
    property string kind: "new"
    property alias text: label.text

    width: Math.max(kind === "feature" ? 52 : 40, label.implicitWidth + (kind === "stone" ? 24 : 18))
    height: kind === "new" ? 32 : 36
    radius: Theme.radiusSmall
    color: kind === "new" ? Theme.red : kind === "feature" ? Theme.shade : Theme.paper

    Label {
        id: label
        anchors.centerIn: parent
        text: parent.kind === "new" ? "新" : ""
        size: 22
        bold: parent.kind === "new"
        color: parent.kind === "stone" ? Theme.text2 : "white"
    }
}
