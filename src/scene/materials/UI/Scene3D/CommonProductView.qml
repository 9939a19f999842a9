import QtQuick
import Stone

CommonProductBase {
    id: root
    anchors.fill: parent

    ProductLibrary {
        emptyText: "还没有下载石材"
        emptyHint: "下载后即可拖到场景中铺贴"
        tail: IconButton { objectName: "Btn_DownloadMore"; icon: "download"; onCard: true }
        chips: [
            ScrollArea {
                objectName: "HotColorGroup"
                visible: row.implicitWidth > 0
                width: parent.width; height: 72
                horizontal: true
                ToggleGroup {
                    allowNone: true
                    width: row.implicitWidth + 16; height: 72
                    Row { id: row; objectName: "Chips"; x: 8; y: 8; spacing: 8 }
                }
            },
            Rectangle {
                objectName: "Text_DownloadProgress"
                visible: root.progress > 0
                x: 8; width: parent.width - 16; height: 46; radius: Theme.radiusSmall
                color: Theme.tealWash
                Label { objectName: "Text"; anchors.centerIn: parent; text: "正在更新材质库，剩余" + root.progress + "%..."; size: 24 }
            }
        ]
    }
}
