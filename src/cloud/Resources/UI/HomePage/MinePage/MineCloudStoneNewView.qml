import QtQuick
import Stone

// The page lies between the bars of the main menu.
MineCloudStoneBase {
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }

    // The button is ready, off, or shows a ring while its transfers run.
    component Transfer: UIButtonBase {
        id: transfer
        property string icon
        property int status: 2
        readonly property color ink: status === 1 ? Theme.text : status === 2 ? Theme.off : Theme.teal
        width: 104; height: Theme.wide ? 65 : 112
        interactable: status === 1
        Rectangle { anchors.fill: parent; radius: Theme.radius; color: transfer.pressed ? Theme.sunk : "transparent" }
        Icon { id: sign; x: (parent.width - width) / 2; y: Theme.wide ? 2 : 16; name: transfer.icon; size: transfer.status === 3 ? 28 : Theme.wide ? 36 : 44; height: Theme.wide ? 36 : 44; color: transfer.ink }
        Loader { active: transfer.status === 3; anchors.centerIn: sign; sourceComponent: Spinner { size: 48 } }
        Label { y: Theme.wide ? 31 : 61; width: parent.width; horizontalAlignment: Text.AlignHCenter; text: transfer.text; size: Theme.wide ? 22 : 24; color: transfer.ink }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        id: list
        objectName: "ProductScrollView"
        anchors.fill: parent
        columns: 6
        foot: 128
        cell: ItemCloudStone {}
        awaits: "ThirdPrivate/storagecustprodgets"
        emptyIcon: "add_photo_alternate"; emptyText: "还没有自己的石材"; emptyHint: "拍一张照片就能铺进房间"
        head: Item {
            width: list.width; height: menu.y + menu.height + (Theme.wide ? 0 : 24)
            UIRawImage {
                id: banner
                objectName: "Banner"
                visible: !Theme.wide
                x: Theme.margin; width: parent.width - 2 * x; height: Theme.wide ? 0 : 232
                radius: Theme.radius; icon: ""
            }
            CloudStorage {
                objectName: "AddCapacityBtn"
                x: Theme.wide ? 900 : parent.width - width - 120; y: Theme.wide ? 8 : 20
                low: Theme.wide
            }
            Row {
                id: tools
                x: Theme.margin - 14; y: banner.visible ? 248 : 8
                spacing: 24
                ToolButton { objectName: "Btn_Mirror"; icon: "compare"; text: "镜像拍" }
                ToolButton { objectName: "Btn_Pieces"; icon: "flip"; text: "对花" }
                ToolButton { objectName: "Btn_AR"; icon: "view_in_ar"; text: "AR拍" }
                ToolButton { objectName: "Btn_Process"; icon: "water_drop"; text: "水刀" }
                ToolButton { objectName: "PaiBanBtn"; icon: "grid_on"; text: "排版" }
            }
            Row {
                x: parent.width - width - Theme.margin + 14; y: tools.y
                spacing: 24
                Transfer { objectName: "BackupsBtn"; icon: "cloud_upload"; text: "备份" }
                Transfer { objectName: "SynchroBtn"; icon: "cloud_download"; text: "恢复" }
                ToolToggle { objectName: "AllClearBtn"; icon: "done_all"; text: "全选"; grouped: false }
                ToolButton { objectName: "MultipleBtn"; icon: "delete_outline"; text: "删除" }
            }
            MenuBar {
                id: menu
                objectName: "MenuBar"
                x: Theme.margin; y: tools.y + tools.height + 12
                width: parent.width - 2 * x
                expandable: true
            }
        }
    }
    UIButton {
        objectName: "AddStoneBtn"
        // Low enough not to cover the texts of the first row of stones.
        x: (parent.width - width) / 2; y: parent.height - height - (Theme.wide ? 8 : 16)
        width: 384; height: Theme.wide ? 72 : 96
        kind: "main"; icon: "add_photo_alternate"; text: "添加石材"
        opacity: list.dragging ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Theme.choiceTime } }
        Shadow { z: -1; depth: "floating" }
    }
}
