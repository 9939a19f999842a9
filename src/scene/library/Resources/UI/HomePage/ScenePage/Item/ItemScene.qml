import QtQuick
import Stone

// The cell of a scene. Each action takes 88 in width. When the scene is on the device, some of them take the place of
// the download button. Parts that few cells show are only made when they are needed. If `selectable`, a tap anywhere
// selects the scene, and there are no actions. A `low` cell is 386 high and leaves out the stones.
ItemSceneBase {
    id: root
    implicitWidth: 352
    implicitHeight: low ? 386 : 536
    width: implicitWidth
    height: implicitHeight
    property bool selectable: false
    property bool low: false
    readonly property real pictureHeight: height - (selectable ? 160 : low ? 170 : 272)
    readonly property real actionsAt: low ? 82 : 172

    component Rare: Loader { property string text; visible: false; active: visible }
    component Action: Rare {
        property string icon
        property bool on: false
        signal clicked
        y: root.actionsAt
        sourceComponent: Component {
            IconButton { plain: true; size: 40; icon: parent.icon; ink: parent.on ? Theme.teal : Theme.text; onClicked: parent.clicked() }
        }
    }

    Card { anchors.fill: parent }
    UIRawImage {
        objectName: "RawImage"
        width: parent.width; height: root.pictureHeight
        icon: "view_in_ar"
        radius: Theme.radius; squareFoot: true

        UIButtonBase {
            objectName: "Button"
            anchors.fill: parent
            onClicked: root.Open()
            Rectangle { anchors.fill: parent; visible: parent.pressed; color: Theme.pressed; radius: Theme.radius }
        }
        Row {
            objectName: "Info"
            x: root.selectable ? 84 : 16; y: root.selectable ? 24 : 16  // in line with the tick box
            spacing: 8
            Rare { objectName: "Custom"; sourceComponent: Mark { kind: "feature"; text: "定制" } }
            Mark { objectName: "VR"; kind: "feature"; text: "VR" }
            Rare { objectName: "HW"; sourceComponent: Mark { kind: "feature"; text: "HW" } }
            Mark { objectName: "CAD"; kind: "feature"; text: "CAD" }
        }
        Rare {
            objectName: "CustomizedTime"
            x: 16; y: parent.height - 52
            opacity: slider.visible ? 0 : 1
            sourceComponent: Mark { kind: "feature"; text: parent.text }
        }
    }
    Rare {
        id: slider
        objectName: "Slider_download"
        property real position
        width: parent.width; height: root.pictureHeight
        sourceComponent: DownloadProgress { text: slider.text; position: slider.position }
    }
    Rare {
        objectName: "Loading"
        x: (parent.width - 96) / 2; y: (root.pictureHeight - 96) / 2
        sourceComponent: Rectangle { width: 96; height: 96; radius: 48; color: Theme.shade; Spinner { anchors.centerIn: parent; color: "white" } }
    }
    Loader {
        id: select
        objectName: "Toggle_Select"
        property bool on
        active: root.selectable
        anchors.fill: parent
        sourceComponent: UIButtonBase {
            onClicked: { select.on = !select.on; root.Tick(select.on) }
            TickBox { x: 20; y: 20; enabled: false; checked: select.on }
            Rectangle {
                visible: select.on
                anchors.fill: parent  // outside the cell, the panel over the first row would cut it off
                radius: Theme.radius
                color: "transparent"
                border { width: 4; color: Theme.teal }
            }
        }
    }

    Item {
        objectName: "Info"
        y: root.pictureHeight
        width: parent.width; height: root.height - y

        Label { id: name; objectName: "Name"; x: 20; y: 16; width: Math.min(implicitWidth, parent.width - (news.visible ? 92 : 40)); size: 28; bold: true }
        Mark { id: news; objectName: "New"; x: name.x + name.width + 12; y: 20 }
        Label { objectName: "NoText"; x: 20; y: 60; width: parent.width - 40; size: 24; color: Theme.text2 }
        Rare {
            objectName: "CorporateBrand"
            x: 20; y: 108
            width: parent.width - 40
            opacity: root.low ? 0 : 1
            sourceComponent: Label { text: parent.text; size: 24; color: Theme.text2 }
        }
        Row {
            objectName: "ProductList"
            visible: !root.low
            x: 20; y: 108
            width: parent.width - 40
            spacing: 12
            Mark { kind: "stone" }
            Mark { kind: "stone" }
            Mark { kind: "stone" }
        }
        Item {
            visible: !root.selectable
            width: parent.width; height: parent.height
            Rectangle { visible: !root.low; x: 20; y: 164; width: parent.width - 40; height: Theme.hairline; color: Theme.lineInCard }
            IconToggle { objectName: "CollectTogBtn"; x: 3; y: root.actionsAt; icon: "favorite_border"; iconOn: "favorite"; size: 40; grouped: false; onToggled: (on) => root.Collect(on) }
            Action { objectName: "ReNameBtn"; x: 3; icon: "edit"; onClicked: root.Rename() }
            Action { objectName: "ShareBtn"; visible: true; x: 88; icon: "share"; onClicked: root.Share() }
            Action { objectName: "TopBtn"; x: root.width - 178; icon: "push_pin"; onClicked: root.ToTop() }
            Action { objectName: "DeleteBtn"; x: root.width - 93; icon: "delete_outline"; onClicked: root.Delete() }
        }
        UIButton {
            id: download
            readonly property bool cancels: text === "取消"
            objectName: "DownloadBtn"
            x: parent.width - width - 20; y: root.selectable ? 76 : root.actionsAt + 12
            width: 148; height: 64; touchMargin: 12
            size: 28
            kind: cancels ? "secondary" : "main"
            icon: cancels ? "close" : ""
            iconSize: 30
            onClicked: root.Download()
        }
        Rare {
            objectName: "ProhibitDownloadBtn"
            x: download.x; y: download.y; width: download.width; height: download.height
            sourceComponent: UIButton { size: 28; kind: "main"; text: "无法下载"; interactable: false }
        }
    }
}
