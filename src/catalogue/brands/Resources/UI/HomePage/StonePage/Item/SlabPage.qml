import QtQuick
import Stone

// The content of a slab's page. `buttons` are added beside the button for the picture, `more` below everything; `page`
// is the component for each picture at the top.
Item {
    id: root
    property bool filled
    property alias buttons: buttons.data
    property alias more: more.data
    property Component page: UIRawImage {}
    anchors.fill: parent

    // One line of facts: "规格：1600 x 3200 x 12mm" is split into the name of the fact and its value.
    component Fact: Item {
        property string text
        readonly property int cut: text.indexOf("：")
        width: 832; height: 76
        Label { id: kind; visible: root.filled; y: 16; text: parent.text.slice(0, parent.cut); color: Theme.text3 }
        Label { visible: root.filled; x: Math.max(176, kind.width + 24); y: 16; width: parent.width - x; text: parent.text.slice(parent.cut + 1) }
        Placeholder { visible: !root.filled; y: 22; width: 480; height: 32 }
        Rectangle { y: 74; width: parent.width; height: Theme.hairline; color: Theme.line }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    ScrollArea {
        id: scroll
        objectName: "ScrollView"
        anchors.fill: parent
        visible: !late.visible
        Column {
            PageView {
                id: pictures
                objectName: "ImageView"
                width: root.width; height: Math.min(888, 0.6 * root.height)
                CellTemplate { name: "Page"; component: root.page }
                Picture { visible: pictures.count === 0; anchors.fill: parent; icon: "layers"; waiting: !root.filled }
            }
            Item {
                objectName: "ProductDetail"
                width: root.width; height: 432
                Label {
                    objectName: "Name"
                    visible: root.filled
                    x: Theme.margin; y: 52; width: 976
                    size: 64; bold: true
                }
                Placeholder { visible: !root.filled; x: Theme.margin; y: 68; width: 520; height: 60 }
                Row {
                    id: buttons
                    x: Theme.margin; y: 176
                    spacing: 16
                    UIButton { objectName: "DloadBtn"; height: 96; kind: "main"; icon: "download"; text: "下载大图"; interactable: root.filled }
                }
                Column {
                    x: root.width - width - Theme.margin; y: 60
                    Fact { objectName: "Number" }
                    Fact { objectName: "Size" }
                    Fact { objectName: "Technology" }
                    Fact { objectName: "Color" }
                }
            }
            Column {
                objectName: "ProductPanel"
                x: (root.width - width) / 2
                width: 1380
                spacing: Theme.gap
                bottomPadding: Theme.margin
            }
            Column { id: more; x: Theme.margin; spacing: 48 }
        }
    }
    LateHint {
        id: late
        anchors.centerIn: parent
        waiting: !root.filled
        canRetry: false
        text: "这块岩板的资料还没有载入"; hint: "请检查网络，返回后再打开一次"
    }

    DetailTop {
        shown: scroll.position > pictures.height - height
        Label { objectName: "StoneName"; anchors.centerIn: parent; width: Math.min(implicitWidth, 1400); size: 34; bold: true }
    }
    TopButton { page: scroll }
}
