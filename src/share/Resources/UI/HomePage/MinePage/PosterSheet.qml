import QtQuick
import Stone

// Shows a poster in the middle of the dimmed page, as large as the page allows. Its place is visible before the poster
// is there.
Item {
    id: root
    property real shape: 1152 / 1536  // width to height
    property real most: 1296          // largest height
    readonly property alias sheet: sheet
    readonly property bool ready: picture.status === PictureBase.Ready
    property alias canCancel: cancel.visible
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} } }
    Item {
        id: sheet
        objectName: "Frame"
        x: (parent.width - width) / 2; y: (parent.height - height) / 2
        width: height * root.shape; height: Math.min(root.most, root.height - 64)
        Shadow { depth: "dialog" }
        Picture { id: picture; objectName: "RawImage"; anchors.fill: parent; icon: ""; color: "white" }
        Spinner { visible: !root.ready; anchors.centerIn: parent; size: 96 }
    }
    IconButton {
        id: cancel
        objectName: "Cancel"
        visible: false
        x: Math.min(parent.width - 120, (parent.width + sheet.width) / 2 + 32); y: (parent.height - sheet.height) / 2
        icon: "close"
    }
}
