import QtQuick
import Stone

SceneARBase {
    anchors.fill: parent
    Rectangle {
        objectName: "BackGround"
        anchors.fill: parent
        color: Theme.paper
        MouseArea { anchors.fill: parent }
        CellList {
            objectName: "ProductScrollView"
            anchors { fill: parent; topMargin: 128 }
            columns: 4; gap: 42; rowGap: 24
            cell: ItemSceneAr {}
            options: OptionRows {
                more: "Type"
                MenuBar { objectName: "Order"; x: 24; y: 20; width: parent.width - 48; scroll: true; onCard: true }
            }
        }
    }
    Item {
        objectName: "TopMenu"
        x: Theme.margin; y: 24
        IconButton { objectName: "ReturnBtn"; icon: "arrow_back" }
        Label { x: 120; height: Theme.touch; text: "AR铺贴"; size: 44; bold: true }
    }
}
