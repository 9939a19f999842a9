import QtQuick
import Stone

// A button that shows the chosen option. A tap opens all options, which are side by side and cover a part of the page.
UIButtonBase {
    id: root
    required property Item page
    property string name
    property string caption
    property int rowHeight: 64
    property Component item: Chip { onCard: true; onClicked: root.close() }
    objectName: name + "Btn"
    implicitWidth: 332
    implicitHeight: Theme.touch
    function close() { panel.visible = false }
    onClicked: panel.visible = true

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: panel.visible ? Theme.card : root.pressed ? Theme.sunk : Theme.paper
        border { width: panel.visible ? 3 : 0; color: Theme.teal }
    }
    Row {
        x: 24; height: parent.height
        spacing: 28
        Label { visible: text !== ""; text: root.caption; size: 28; color: Theme.text2; anchors.verticalCenter: parent.verticalCenter }
        Label { objectName: "Text"; text: root.text; size: 28; anchors.verticalCenter: parent.verticalCenter }
    }
    Icon { x: parent.width - width - 20; anchors.verticalCenter: parent.verticalCenter; name: panel.visible ? "expand_less" : "expand_more"; size: 40 }

    UIButtonBase {
        id: panel
        property string chosen
        objectName: "UIDropDown_" + root.name
        parent: root.page
        anchors.fill: parent
        z: 1
        visible: false
        onChosenChanged: root.text = chosen
        onClicked: root.close()
        Card {
            id: card
            // The options open below the button, or above it if they would reach the foot of the page.
            readonly property real low: panel.visible ? root.mapToItem(root.page, 0, root.height + 24).y : 0
            x: 32; y: low + height < root.page.height - 152 ? low : low - root.height - height - 48
            width: 704; height: menu.implicitHeight + 24
            depth: "floating"
            MouseArea { anchors.fill: parent }
            MenuBar { id: menu; objectName: "Menu"; x: 16; y: 24; width: parent.width - 32; spacing: 13; rowHeight: root.rowHeight; item: root.item }
        }
    }
}
