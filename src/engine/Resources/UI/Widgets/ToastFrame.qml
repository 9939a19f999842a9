import QtQuick
import Stone

// A short notice: one line, as wide as its text.
Rectangle {
    property alias icon: icon.name
    property alias text: label.text
    property int maximumWidth: 1888
    width: Math.min(label.x + label.implicitWidth + 48, maximumWidth)
    height: 96
    radius: Theme.radiusBar
    color: Theme.graphite
    Shadow { depth: "floating" }
    Icon { id: icon; objectName: "shake"; x: 48; y: 25; size: 46; color: "white" }
    Label { id: label; objectName: "Text"; x: icon.visible ? 118 : 48; width: parent.width - x - 48; height: parent.height; color: "white" }
}
