import QtQuick
import Stone

// The results of one kind: a title, cells in rows of five, and a button that opens all. With `renew`, a button beside
// the title replaces the cells by others.
Column {
    id: root
    property string title
    property string renew
    property Component cell
    property real rowSpacing: 32
    visible: false
    width: 1888
    spacing: 16

    Item {
        objectName: "Title"
        width: parent.width; height: 64
        Label { anchors.verticalCenter: parent.verticalCenter; text: root.title; size: 44; bold: true }
        Loader {
            active: root.renew !== ""
            x: parent.width - width; y: -24
            sourceComponent: UIButton { objectName: "MoreBtn"; text: root.renew; icon: "refresh"; iconSize: 36 }
        }
    }
    LayoutControl { objectName: "Grid"; columns: 5; rowSpacing: root.rowSpacing; item: root.cell }
    Item { width: 1; height: 1; visible: more.visible }
    UIButton { id: more; objectName: "MoreBtn"; x: (parent.width - width) / 2; width: 400; text: "更多" }
}
