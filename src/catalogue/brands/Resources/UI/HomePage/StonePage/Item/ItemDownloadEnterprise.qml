import QtQuick
import Stone

ItemDownloadEnterpriseBase {
    id: root
    property var names: []
    property int lock: 0
    property int down: 0  // 0: not all here, 2: something new, 3: being fetched; others: nothing to do
    property bool deletes: false
    property bool opens: false
    implicitWidth: 448
    implicitHeight: 531
    width: implicitWidth; height: implicitHeight

    component Action: UIButtonBase {
        id: action
        property color ink: Theme.text
        property bool bold: false
        height: 72
        touchMargin: 8
        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: action.pressed || !action.interactable ? Theme.sunk : Theme.card
            border { width: action.interactable ? 2 : 0; color: Theme.border }
        }
        Label { anchors.centerIn: parent; text: action.text; bold: action.bold; color: action.interactable ? action.ink : "#7E7E7E" }
    }

    Card { anchors.fill: parent }
    // Cuts off the empty left edge of the picture, so that its drawing is in line with the name below.
    Item {
        y: 13; width: 186; height: 170
        clip: true
        UIRawImage { objectName: "Image"; x: -14; width: 200; height: 170; icon: "storefront"; color: "transparent" }
    }
    Row {
        x: parent.width - width - 20; y: 20
        spacing: 8
        Rectangle {
            objectName: "Good"
            width: 100; height: 44; radius: Theme.radiusSmall
            color: Theme.paper
            Icon { x: 10; anchors.verticalCenter: parent.verticalCenter; name: "verified"; size: 28 }
            Label { x: 44; anchors.verticalCenter: parent.verticalCenter; text: "优选"; size: 22 }
        }
        Rectangle {
            objectName: "Lock"
            visible: root.lock > 0
            width: 64; height: 64; radius: Theme.radius
            color: Theme.paper
            Icon { anchors.centerIn: parent; name: root.lock === 1 ? "lock" : "lock_open"; size: 36 }
        }
    }
    Item {
        objectName: "Name"
        x: 24; y: 204
        width: parent.width - 48; height: 50
        Label { id: name; objectName: "Text"; width: Math.min(implicitWidth, parent.width - (mark.visible ? 52 : 0)); size: 34; bold: true }
        Mark { id: mark; objectName: "New"; x: name.width + 12; y: 9 }
    }
    Label { objectName: "Area"; x: 24; y: 255; width: parent.width - 48; size: 24; color: Theme.text2 }
    Label { objectName: "Address"; x: 24; y: 289; width: parent.width - 48; size: 24; color: Theme.text2 }
    // Names for which there is no space wrap into a second line, which is cut off.
    Flow {
        objectName: "ProductList"
        x: 24; y: 336
        width: parent.width - 48; height: 36
        spacing: 12
        clip: true
        Repeater { model: root.names; Mark { kind: "stone"; text: modelData } }
    }
    Rectangle { x: 24; y: 408; width: parent.width - 48; height: Theme.hairline; color: Theme.lineInCard }
    Row {
        id: actions
        readonly property bool loads: root.deletes || root.down === 0 || root.down > 1
        readonly property real cell: root.opens && loads ? (width - 16) / 2 : width
        x: 24; y: 435
        width: parent.width - 48
        spacing: 16
        Action { objectName: "DetailBtn"; visible: root.opens; width: actions.cell; text: "打开"; onClicked: root.Open() }
        Action {
            objectName: "DownloadBtn"
            visible: actions.loads
            width: actions.cell
            text: root.deletes ? "全部删除" : ["全部下载", "", "下载更新", "下载中"][Math.max(0, root.down)]
            ink: root.deletes ? Theme.text : Theme.teal
            bold: !root.deletes
            interactable: root.deletes || root.down !== 3
            onClicked: root.Start()
        }
    }
}
