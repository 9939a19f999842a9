import QtQuick
import Stone

// The facts leave space for the two buttons beside them. Lists that show the brand of each stone make the cells 34
// higher.
ItemStoneProductBase {
    id: root
    property real pictureHeight: width
    property bool selectable: false
    property bool selected: false
    implicitWidth: 288
    implicitHeight: pictureHeight + 124
    width: implicitWidth; height: implicitHeight

    UIButtonBase {
        id: thumb
        objectName: "Thumb"
        width: root.width; height: root.pictureHeight
        opacity: pressed ? 0.8 : 1
        onClicked: root.Open()
        UIRawImage { objectName: "RawImage"; anchors.fill: parent; radius: Theme.radiusSmall; outlined: true }
    }
    Loader {
        active: root.selected
        anchors.fill: thumb
        sourceComponent: Rectangle { color: "transparent"; radius: Theme.radiusSmall; border { width: 6; color: Theme.teal } }
    }
    Loader {
        objectName: "Toggle_Select"
        active: root.selectable
        x: thumb.width - 64; y: 20
        sourceComponent: TickBox {
            touchMargin: 44
            opacity: checked ? 1 : 0.86
            checked: root.selected
            onClicked: { root.selected = checked; root.Tick(checked) }
        }
    }

    Item {
        objectName: "Bottom"
        y: thumb.height
        width: root.width; height: root.height - y
        readonly property real factWidth: heart.x + 20

        Rectangle {
            objectName: "Order"
            x: 12; y: -48
            width: time.width + 54; height: 36
            radius: Theme.radiusSmall
            color: Theme.shade
            Icon { x: 10; anchors.verticalCenter: parent.verticalCenter; name: "schedule"; size: 24; color: "white" }
        }
        Label { id: time; objectName: "OrderTime"; x: 54; y: -46; size: 22; color: "white" }

        Item {
            objectName: "Name"
            y: 12
            width: parent.width; height: 44
            Label { id: name; objectName: "Text"; width: Math.min(implicitWidth, parent.width - (mark.visible ? 50 : 0)); bold: true }
            Mark { id: mark; objectName: "New"; x: name.width + 10; y: 6 }
        }
        Label { objectName: "TypeColor"; y: 56; width: parent.factWidth; size: 24; color: Theme.text2 }
        Label { objectName: "Origin"; y: 90; width: parent.factWidth; size: 24; color: Theme.text2 }
        Label { objectName: "Supplier"; y: 124; width: root.width; size: 24; color: Theme.text2 }
        Item {
            id: heart
            objectName: "CollectBtn"
            x: root.width - 152; y: 46
            width: Theme.touch; height: Theme.touch
            IconToggle { objectName: "CollectTog"; icon: "favorite_border"; iconOn: "favorite"; size: 38; grouped: false; onToggled: (on) => root.Collect(on) }
        }
        IconButton { objectName: "ShareBtn"; x: root.width - 64; y: 46; icon: "share"; size: 36; plain: true; onClicked: root.Share() }
    }
}
