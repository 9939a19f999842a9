import QtQuick
import QtQuick.Shapes
import Stone

// A place for a photo from the album. With a photo, it also shows a cross that removes it.
UIButtonBase {
    id: root
    required property Item page
    property int side: 100
    property string caption     // shown below the photo; without it, the photo stands beside a hint
    property bool keeps: false  // a removed photo is back when the user opens the album, until he picks another one
    property bool taken: false
    readonly property bool filled: picture.status === PictureBase.Ready && !taken
    implicitWidth: 332
    implicitHeight: caption === "" ? 164 : 240
    text: "从相册选择"
    onClicked: {
        if (keeps) taken = false
        page.Pick(picture)
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.filled ? Theme.paper : root.pressed ? Theme.sunk : Theme.card
        Shape {
            visible: !root.filled
            anchors.fill: parent
            ShapePath {
                strokeColor: Theme.off; strokeWidth: 2; strokeStyle: ShapePath.DashLine; dashPattern: [5, 4]; fillColor: "transparent"
                // A rounded rectangle: each side is followed by the arc of a corner.
                PathSvg { path: `M17 1h${root.width - 34}a16 16 0 0 1 16 16v${root.height - 34}a16 16 0 0 1 -16 16h${34 - root.width}a16 16 0 0 1 -16 -16v${34 - root.height}a16 16 0 0 1 16 -16z` }
            }
        }
    }
    Column {
        visible: !root.filled
        anchors.centerIn: parent
        spacing: 8
        Icon { name: "add_photo_alternate"; anchors.horizontalCenter: parent.horizontalCenter }
        Label { text: root.text; size: 24 }
    }
    Item {
        objectName: "ThumbPre"
        opacity: root.filled ? 1 : 0  // transparent instead of hidden, as a hidden picture is not loaded
        enabled: root.filled
        anchors.fill: parent
        Picture {
            id: picture
            objectName: "Image"
            x: root.caption === "" ? 32 : (root.width - width) / 2; y: root.caption === "" ? 32 : 24
            width: root.side; height: root.side
            radius: Theme.radiusSmall; outlined: true
            onStatusChanged: if (status === PictureBase.Ready) root.taken = false
        }
        Label { visible: root.caption === ""; x: 160; anchors.verticalCenter: parent.verticalCenter; text: "点图片更换"; size: 24; color: Theme.text2 }
        Label { width: parent.width; y: 194; horizontalAlignment: Text.AlignHCenter; text: root.caption; size: 24 }
        IconButton { objectName: "Delete"; x: parent.width - width; plain: true; icon: "cancel"; size: 40; ink: Theme.text3; onClicked: root.taken = true }
    }
}
