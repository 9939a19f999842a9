import QtQuick
import Stone

MineShareBase {
    anchors.fill: parent
    MineFrame {
        title: "我的分享"
        Card {
            objectName: "Information"
            x: Theme.margin; y: 32
            width: 1328; height: column.height
            Column {
                id: column
                width: parent.width
                MineRow { objectName: "Item1"; icon: "photo_library"; text: "分享图库"; hint: "再次分享本机上的方案" }
                MineRow { objectName: "Item2"; icon: "history"; text: "分享记录"; hint: "二维码和浏览次数" }
            }
        }
    }
}
