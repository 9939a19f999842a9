import QtQuick
import Stone

CommonProductBase {
    id: root
    anchors.fill: parent

    ProductLibrary {
        emptyText: "还没有下载石材"
        emptyHint: "下载后即可拖到场景中铺贴"
        tail: IconButton { objectName: "Btn_DownloadMore"; icon: "download"; onCard: true }
        progress: root.progress
    }
}
