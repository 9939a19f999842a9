import QtQuick
import Stone

CustomizeProductBase {
    anchors.fill: parent

    ProductLibrary {
        hasColors: false
        awaits: "ThirdPrivate/storagecustprodgets"
        emptyText: "还没有自己的石材"
        emptyHint: "保存到我的产品后即可在这里使用"
        tail: IconButton { objectName: "Button_upLoad"; icon: "add_photo_alternate"; onCard: true }
    }
}
