import QtQuick
import Stone

// Its actions stand in places of 88; those of a scene that is on the device lie where the download button was.
ItemSceneBase {
    id: root
    implicitWidth: 352
    implicitHeight: 536
    width: implicitWidth
    height: implicitHeight
    readonly property real pictureHeight: height - 272

    component Action: IconButton { plain: true; size: 40; y: 172 }
    component Switch: IconToggle { grouped: false; size: 40; y: 172 }

    Card { anchors.fill: parent }
    UIRawImage {
        objectName: "RawImage"
        width: parent.width; height: root.pictureHeight
        icon: "view_in_ar"
        radius: Theme.radius; squareFoot: true

        Row {
            objectName: "Info"
            x: 16; y: 16
            spacing: 8
            Mark { objectName: "Custom"; kind: "feature"; text: "定制" }
            Mark { objectName: "VR"; kind: "feature"; text: "VR" }
            Mark { objectName: "HW"; kind: "feature"; text: "HW" }
            Mark { objectName: "CAD"; kind: "feature"; text: "CAD" }
        }
        UIButtonBase {
            id: open
            objectName: "Button"
            anchors.fill: parent
            Rectangle { anchors.fill: parent; visible: open.pressed; color: "#14000000"; radius: Theme.radius }
        }
    }
    Rectangle {
        objectName: "Slider_download"
        y: root.pictureHeight - height
        width: parent.width; height: 112
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: "#B3000000" }
        }
        Label { objectName: "Text"; x: 20; y: 46; size: 24; color: "white" }
        ProgressLine { objectName: "Slider"; x: 20; y: 86; width: parent.width - 40; trackColor: "#66FFFFFF" }
    }
    Loader {
        objectName: "Loading"
        active: visible
        x: (parent.width - 44) / 2; y: (root.pictureHeight - 44) / 2
        sourceComponent: Spinner {}
    }
    TickBox { objectName: "Toggle_Select"; x: parent.width - width - 16; y: 16 }

    Item {
        objectName: "Info"
        y: root.pictureHeight
        width: parent.width; height: 272

        Item {
            objectName: "Name"
            x: 20; y: 16
            width: parent.width - 40; height: 40
            Label { id: name; objectName: "Text"; width: Math.min(implicitWidth, parent.width - (news.visible ? 52 : 0)); size: 28; bold: true }
            Mark { id: news; objectName: "New"; x: name.width + 12; y: 4 }
        }
        Label { objectName: "NoText"; x: 20; y: 60; width: parent.width - 40; size: 24; color: Theme.text2 }
        Label { objectName: "CustomizedTime"; x: 20; y: 108; size: 24; color: Theme.text2 }
        Label { objectName: "CorporateBrand"; x: 20; y: 108; width: parent.width - 40; size: 24; color: Theme.text2 }
        Row {
            objectName: "ProductList"
            x: 20; y: 108
            width: parent.width - 40
            spacing: 12
            Mark { kind: "stone" }
            Mark { kind: "stone" }
            Mark { kind: "stone" }
        }
        Rectangle { x: 20; y: 164; width: parent.width - 40; height: 2; color: Theme.lineInCard }

        Switch { objectName: "CollectTogBtn"; x: 3; icon: "favorite_border"; iconOn: "favorite" }
        Action { objectName: "ReNameBtn"; x: 3; icon: "edit" }
        Action { objectName: "ShareBtn"; x: 88; icon: "share" }
        Switch { objectName: "TopBtn"; x: parent.width - 178; icon: "push_pin" }
        Action { objectName: "DeleteBtn"; x: parent.width - 93; icon: "delete_outline" }
        UIButton {
            id: download
            readonly property bool cancels: text === "取消"
            objectName: "DownloadBtn"
            x: parent.width - width - 20; y: 184
            width: 148; height: 64; touchMargin: 12
            size: 28
            kind: cancels ? "secondary" : "main"
            icon: cancels ? "close" : ""
        }
        UIButton {
            objectName: "ProhibitDownloadBtn"
            x: download.x; y: download.y
            width: download.width; height: download.height
            size: 28; kind: "main"; text: "无法下载"
            interactable: false
        }
    }
}
