import QtQuick
import Stone

MineMyOrderBase {
    anchors.fill: parent
    MineFrame {
        MenuBar { objectName: "Btn"; x: 40; y: Theme.wide ? 12 : -104; width: parent.width - 80; rowHeight: 88; spacing: 56; scroll: true; Tab {} }
    }
}
