import QtQuick
import Stone

ItemSupplierBase {
    id: root
    property bool plain: false  // without a card, for lists that have one
    implicitWidth: 928
    implicitHeight: plain ? 168 : 176
    width: implicitWidth; height: implicitHeight

    Card { visible: !root.plain; anchors.fill: parent }
    Item {
        objectName: "Background"
        anchors.fill: parent

        UIRawImage {
            objectName: "Image"
            x: 24; y: (parent.height - height) / 2
            width: 128; height: 128
            radius: Theme.radiusSmall; outlined: true
            icon: "storefront"
        }
        Label { objectName: "Name"; x: 176; y: parent.height / 2 - 56; width: film.x - x; bold: true }
        Label { id: type; objectName: "Type"; x: 176; y: parent.height / 2 - 12; size: 24; color: Theme.text2 }
        Label { objectName: "Area"; x: type.x + type.width + 24; y: type.y; width: film.x - x; size: 24; color: Theme.text2 }
        Label { objectName: "Address"; x: 176; y: type.y + 34; width: film.x - x; size: 24; color: Theme.text2 }

        IconButton {
            id: film
            objectName: "VideoBtn"
            x: phone.x - 88; y: (parent.height - (time.text === "" ? height : 118)) / 2
            icon: "play_circle"; plain: true
            ink: time.text === "" ? Theme.off : Theme.text
            onClicked: root.PlayVideo()
        }
        Label { id: time; objectName: "VideoTime"; anchors.horizontalCenter: film.horizontalCenter; y: film.y + 78; size: 24; color: Theme.text2 }
        IconButton { id: phone; objectName: "DetailBtn"; x: code.x - 88; y: code.y; icon: "phone"; plain: true; onClicked: root.OpenDetail() }
        IconButton { id: code; objectName: "CodeBtn"; x: parent.width - 84; y: (parent.height - height) / 2; icon: "qr_code_2"; plain: true; onClicked: root.OpenDetail() }
    }
}
