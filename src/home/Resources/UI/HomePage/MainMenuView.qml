import QtQuick
import Stone

// The pages of the tabs lie between the two bars, whose heights are `Theme.menuTop` and `Theme.menuFoot`.
MainMenuBase {
    id: root
    anchors.fill: parent

    component MenuTab: UIToggle {
        id: tab
        property string icon
        property string badge
        readonly property color ink: checked ? Theme.teal : pressed ? Theme.text2 : Theme.tabGrey
        width: 304; height: Theme.menuFoot
        Icon { y: 16; anchors.horizontalCenter: parent.horizontalCenter; name: tab.icon; size: 48; color: tab.ink }
        Label {
            y: 68; width: parent.width; height: 36
            horizontalAlignment: Text.AlignHCenter
            text: tab.text; size: 24; bold: tab.checked; color: tab.ink
        }
        Badge { visible: tab.badge !== ""; text: tab.badge; x: parent.width / 2 + 10; y: dot ? 12 : 6 }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    Item {
        objectName: "Top"
        x: Theme.margin
        width: parent.width - 2 * x; height: Theme.menuTop

        // Shown when the tab has no search field.
        Label {
            objectName: "Title"
            anchors.verticalCenter: parent.verticalCenter
            visible: !search.visible && !slabs.visible
            size: 44; bold: true
        }
        UIInput {
            id: slabs
            objectName: "SearchDazide"
            y: 24; width: tools.x - 24
            icon: "search"; placeholder: "搜索岩板名称、编号或色系"
            Component.onCompleted: field.accepted.connect(() => root.SearchSlabs(text))
        }
        UIButtonBase {
            id: search
            objectName: "SearchBtn"
            y: 24; width: tools.x - 16; height: 88
            text: "请输入关键词搜索：效果图模板、石材品种......"
            Rectangle { anchors.fill: parent; radius: Theme.radius; color: search.pressed ? Theme.sunk : Theme.card; border { width: 2; color: Theme.line } }
            Icon { x: 28; y: 24; name: "search"; size: 40; color: Theme.text3 }
            Label { x: 84; width: direct.x - x - 24; anchors.verticalCenter: parent.verticalCenter; text: search.text; color: Theme.text3 }
            UIButtonBase {
                id: direct
                objectName: "DirectBtn"
                x: parent.width - width - 10; y: 10; width: 140; height: 68; touchMargin: 10
                Rectangle { anchors.fill: parent; radius: 12; color: direct.pressed ? Theme.line : Theme.sunk }
                Label { anchors.centerIn: parent; text: "搜索" }
            }
        }
        Row {
            id: tools
            x: parent.width - width; y: 24
            spacing: 16
            IconButton { objectName: "CameraBtn"; icon: "photo_camera" }
            IconButton { objectName: "AiBtn"; icon: "auto_awesome" }
            IconButton { objectName: "DazIdeHelpBtn"; icon: "help_outline" }
            UIButton { objectName: "FilterBtn"; width: 312; icon: "tune" }
        }
    }

    Rectangle {
        y: parent.height - height
        width: parent.width; height: Theme.menuFoot
        color: Theme.card
        Rectangle { width: parent.width; height: Theme.hairline; color: Theme.line }
        ToggleGroup {
            objectName: "Bottom"
            anchors.fill: parent
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                MenuTab { objectName: "Home"; text: "首页"; icon: "home" }
                MenuTab { objectName: "Scene"; text: "场景"; icon: "view_in_ar" }
                MenuTab { objectName: "Stone"; text: "石材"; icon: "layers" }
                MenuTab { objectName: "Furniture"; text: "家具"; icon: "chair" }
                MenuTab { objectName: "AddProduct"; text: "我的产品"; icon: "add_photo_alternate" }
                MenuTab { objectName: "Mine"; text: "我的"; icon: "person" }
            }
        }
    }
}
