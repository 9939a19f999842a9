import QtQuick
import Stone

ItemEnterpriseBase {
    id: root
    implicitWidth: 608
    implicitHeight: 740
    width: implicitWidth; height: implicitHeight

    component Lock: Rectangle {
        property alias icon: icon.name
        x: parent.width - 84; y: 20
        width: 64; height: 64
        radius: Theme.radius
        color: Theme.shade
        Icon { id: icon; anchors.centerIn: parent; size: 36; color: "white" }
    }
    component Product: Item {
        width: 128; height: 164
        UIRawImage { objectName: "Image"; width: 128; height: 120; radius: Theme.radiusSmall; outlined: true }
        Label { objectName: "Text"; y: 128; width: parent.width; size: 22; color: Theme.text2; horizontalAlignment: Text.AlignHCenter }
    }

    Card { anchors.fill: parent }
    UIRawImage {
        objectName: "Image"
        width: root.width; height: 380
        radius: Theme.radius; squareFoot: true
        icon: "storefront"
        Lock { objectName: "Lock"; icon: "lock"; visible: false }
        Lock { objectName: "Unlock"; icon: "lock_open"; visible: false }
    }
    UIRawImage { objectName: "Logo"; x: 24; y: 402; width: 128; height: 109; icon: "storefront" }
    Item {
        objectName: "Name"
        x: 172; y: 418
        width: root.width - x - 24; height: 50
        Label { id: name; objectName: "Text"; width: Math.min(implicitWidth, parent.width - (mark.visible ? 52 : 0)); size: 34; bold: true }
        Mark { id: mark; objectName: "New"; x: name.width + 12; y: 9 }
    }
    Item {
        objectName: "Area"
        x: 172; y: 470
        width: root.width - x - 24; height: 34
        Label { objectName: "Text"; width: parent.width; size: 24; color: Theme.text2 }
    }
    Rectangle { x: 24; y: 532; width: root.width - 48; height: Theme.hairline; color: Theme.lineInCard }
    Row {
        objectName: "Products"
        x: 24; y: 554
        spacing: 16
        Product {}
        Product {}
        Product {}
        Product {}
    }
    UIButtonBase {
        objectName: "Open"
        anchors.fill: parent
        onClicked: root.Open()
        Rectangle { anchors.fill: parent; visible: parent.pressed; color: Theme.pressed; radius: Theme.radius }
    }
}
