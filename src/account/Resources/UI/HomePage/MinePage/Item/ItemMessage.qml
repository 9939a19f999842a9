import QtQuick
import Stone

// The cell is as high as its text.
ItemMessageBase {
    id: root
    implicitWidth: 1328; implicitHeight: detail.height + 128
    width: implicitWidth; height: implicitHeight
    Card { anchors.fill: parent }
    Label { objectName: "Type"; x: 32; y: 26; width: time.x - x - 24; bold: true }
    Label { id: time; objectName: "Time"; x: parent.width - width - 112; y: 32; size: 24; color: Theme.text2 }
    IconButton { objectName: "Delete"; x: parent.width - width - 12; y: 4; icon: "delete_outline"; size: 38; plain: true; onClicked: root.Delete() }
    Label { id: detail; objectName: "Detail"; x: 32; y: 92; width: parent.width - 64; size: 28; color: Theme.text2; lineHeight: 44; wrapMode: Text.Wrap }
}
