import QtQuick
import Stone

SearchBase {
    id: root
    readonly property bool direct: tip !== ""
    anchors.fill: parent

    component Keys: Flow {
        id: keys
        property alias model: repeater.model
        property bool hot: false
        width: parent.width
        topPadding: 4; bottomPadding: 4
        spacing: 24
        // The visible boxes are 56 high, and each row is 72 high.
        Repeater {
            id: repeater
            UIButtonBase {
                id: key
                required property string modelData
                required property int index
                objectName: index
                text: modelData
                width: Math.min(label.implicitWidth + 48, keys.width); height: 48
                touchMargin: 12
                onClicked: root.PressKey(modelData, keys.hot)
                Rectangle { y: -4; width: parent.width; height: 56; radius: 12; color: key.pressed ? Theme.sunk : Theme.card }
                Label { id: label; x: 24; width: parent.width - 48; anchors.verticalCenter: parent.verticalCenter; text: key.modelData; size: 28 }
            }
        }
    }
    component Title: Label { size: 34; bold: true; height: 50 }
    component Kind: UIButtonBase {
        id: kind
        property string picture
        property string title
        property string hint
        Picture { anchors.fill: parent; radius: Theme.radius; source: kind.picture }
        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            gradient: Gradient {
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: Math.max(0, 1 - 300 / kind.height); color: "transparent" }
                GradientStop { position: 1; color: Theme.shade }
            }
        }
        Rectangle { anchors.fill: parent; radius: Theme.radius; visible: kind.pressed; color: "#33000000" }
        Label { x: 48; y: parent.height - 144; text: kind.title; size: 44; bold: true; color: "white" }
        Label { x: 48; y: parent.height - 82; text: kind.hint; color: "white"; opacity: 0.85 }
        Rectangle {
            x: parent.width - 128; y: parent.height - 128
            width: 88; height: 88
            radius: Theme.radius
            Icon { anchors.centerIn: parent; name: "arrow_forward"; size: 44 }
        }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    ScrollArea {
        id: area
        objectName: "SearchAll"
        anchors { fill: parent; topMargin: 136 }
        enabled: !root.direct
        opacity: root.direct ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: 140 } }
        Column {
            id: words
            x: Theme.margin
            width: Theme.wide ? 1248 : 1888
            topPadding: Theme.wide ? 16 : 52
            Column {
                visible: root.hisKeys.length > 0
                width: parent.width
                spacing: 17; bottomPadding: 52
                Item {
                    width: parent.width; height: 50
                    Title { text: "搜索历史" }
                    IconButton { objectName: "Button_Clear"; x: parent.width - 66; y: -19; icon: "delete_outline"; plain: true }
                }
                Keys { objectName: "HisKeys"; model: root.hisKeys }
            }
            Column {
                visible: root.hotKeys.length > 0
                width: parent.width
                spacing: 17; bottomPadding: 80
                Title { text: "热门搜索" }
                Keys { objectName: "HotKeys"; model: root.hotKeys; hot: true }
            }
        }
        Grid {
            id: kinds
            // On a wide screen, these are beside the words, as it is not high enough to have them below.
            x: Theme.wide ? 1360 : Theme.margin; y: Theme.wide ? 16 : words.height
            columns: Theme.wide ? 1 : 2
            spacing: Theme.gap
            bottomPadding: Theme.margin
            readonly property real pictureWidth: Theme.wide ? 608 : 928
            readonly property real room: area.height - y - bottomPadding
            readonly property real pictureHeight: Theme.wide ? (room - spacing) / 2 : Math.max(288, room)
            Kind { objectName: "Btn_Scene"; width: kinds.pictureWidth; height: kinds.pictureHeight; picture: ":/Search/scenes.jpg"; title: "只搜场景"; hint: "风格、空间、编号、品种" }
            Kind { objectName: "Btn_Product"; width: kinds.pictureWidth; height: kinds.pictureHeight; picture: ":/Search/stones.jpg"; title: "只搜石材"; hint: "品种名称" }
        }
    }

    Rectangle { width: parent.width; height: 136; color: Theme.paper }
    IconButton { objectName: "Button_return"; x: Theme.margin; y: 24; icon: "arrow_back" }
    UIInput {
        objectName: "InputField_search"
        x: 184; y: 24; width: search.x - x - 16
        icon: "search"
        Component.onCompleted: field.accepted.connect(root.Search)
    }
    UIButton { id: search; objectName: "SearchBtn"; x: parent.width - width - Theme.margin; y: 24; width: 208; kind: "main"; text: "搜索" }
    Label { x: 184; y: 136; visible: root.direct; text: root.tip; color: Theme.text2 }
}
