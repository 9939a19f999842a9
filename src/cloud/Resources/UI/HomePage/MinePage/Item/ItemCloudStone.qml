import QtQuick
import Stone

ItemCloudStoneBase {
    id: root
    property bool selected: false
    property bool isInCloud: false
    property bool uploading: false
    property real progress: 0
    property string progressText
    implicitWidth: 288
    implicitHeight: 436
    width: implicitWidth; height: implicitHeight

    UIButtonBase {
        id: thumb
        objectName: "ImageRect"
        width: 288; height: 288
        opacity: pressed ? 0.8 : 1
        onClicked: root.Open()
        Picture { objectName: "RawImage"; anchors.fill: parent; radius: Theme.radiusSmall; outlined: true }
        Loader {
            active: root.uploading
            y: parent.height - height
            width: parent.width; height: 96
            sourceComponent: Rectangle {
                radius: Theme.radiusSmall
                gradient: Gradient {
                    GradientStop { position: 0; color: "transparent" }
                    GradientStop { position: 1; color: "#C0000000" }
                }
                Label { x: 16; y: 28; text: root.progressText; size: 24; color: "white" }
                Rectangle { x: 16; y: 70; width: parent.width - 32; height: 8; radius: 4; color: "#80FFFFFF" }
                Rectangle { x: 16; y: 70; width: (parent.width - 32) * root.progress; height: 8; radius: 4; color: Theme.teal }
            }
        }
    }
    Loader {
        active: root.selected
        anchors.fill: thumb
        sourceComponent: Rectangle { color: "transparent"; radius: Theme.radiusSmall; border { width: 6; color: Theme.teal } }
    }
    TickBox {
        objectName: "Toggle_Select"
        x: thumb.width - 64; y: 20
        touchMargin: 44
        opacity: checked ? 1 : 0.86
        checked: root.selected
        onClicked: { root.selected = checked; root.Tick(checked) }
    }
    Label { objectName: "Name"; y: 300; width: 200; bold: true }
    Label { objectName: "AddTime"; y: 344; width: 216; size: 24; color: Theme.text2 }
    Icon { objectName: "CloudImage"; visible: root.isInCloud; y: 380; name: "cloud_done"; size: 28; color: Theme.text2 }
    IconButton { objectName: "DeleteBtn"; x: root.width - 64; y: 304; icon: "delete_outline"; size: 38; plain: true; onClicked: root.Delete() }
}
