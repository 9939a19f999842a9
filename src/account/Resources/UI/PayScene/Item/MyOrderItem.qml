import QtQuick
import Stone

ItemMyOrderBase {
    id: root
    property bool complete: false
    implicitWidth: 1408; implicitHeight: 220
    width: implicitWidth; height: implicitHeight
    Card {
        objectName: "RawImage"
        anchors.fill: parent
        Label { objectName: "Text3"; x: 32; y: 30; width: 880; bold: true }
        Label { objectName: "Text7"; x: parent.width - width - 32; y: 30; bold: true; color: root.complete ? "#00B5B5" : "#FF964C" }
        Label { objectName: "Text1"; x: 32; y: 82; size: 24; color: Theme.text2 }
        Rectangle { x: 32; y: 136; width: parent.width - 64; height: Theme.hairline; color: Theme.lineInCard }
        Label { objectName: "Text4"; x: 32; y: 160; size: 24; color: Theme.text2 }
        Row {
            x: parent.width - width - 32; y: 156
            spacing: 56
            Label { objectName: "Text5"; size: 28 }
            Label { objectName: "Text6"; size: 28 }
        }
    }
}
