import QtQuick
import Stone

// Opens as a panel of the own centre, or as a page that replaces it.
MineCloudBase {
    id: root
    property bool whole: false
    anchors.fill: parent

    component Transfer: UIButtonBase {
        id: transfer
        property int status: 2
        property string icon
        property string title
        property string busyTitle
        readonly property color ink: status === 1 ? Theme.text : status === 2 ? Theme.off : Theme.teal
        width: 648; height: 118
        interactable: status === 1
        Card { anchors.fill: parent; color: transfer.pressed ? Theme.paper : Theme.card }
        Row {
            anchors.centerIn: parent
            spacing: 16
            Icon { anchors.verticalCenter: parent.verticalCenter; name: transfer.icon; color: transfer.ink }
            Label { objectName: "Title"; anchors.verticalCenter: parent.verticalCenter; text: transfer.status === 3 ? transfer.busyTitle : transfer.title; color: transfer.ink }
        }
    }

    MineFrame {
        x: root.whole ? 0 : 560
        title: "云产品"
        IconButton { objectName: "ReturnBtn"; visible: !root.whole && !Theme.wide; x: parent.width - width - Theme.margin; y: -82; icon: "close"; plain: true }
        ScrollArea {
            objectName: "ScrollView"
            anchors.fill: parent
            Column {
                x: Theme.margin
                topPadding: 32; bottomPadding: 64
                spacing: 32
                CloudStorage { objectName: "CapacityBtn"; width: 1328 }
                Row {
                    spacing: 32
                    Transfer { objectName: "Item3"; icon: "cloud_upload"; title: "一键备份"; busyTitle: "备份中..." }
                    Transfer { objectName: "Item4"; icon: "cloud_download"; title: "一键恢复"; busyTitle: "下载中..." }
                }
                MineRows {
                    MineRow { objectName: "Item1"; icon: "layers"; text: "我的石材" }
                    MineRow { objectName: "Item2"; icon: "view_in_ar"; text: "我的场景" }
                    MineRow { objectName: "Item5"; icon: "add_photo_alternate"; text: "添加石材" }
                }
            }
        }
    }
}
