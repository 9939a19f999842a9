import QtQuick
import Stone

AiClassPageBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    RecyclingGrid {
        objectName: "AiScrollView"
        x: 10; y: 248
        width: parent.width - 20; height: parent.height - y
        spacing: 24
        CellTemplate { name: "AiUsageItem"; AiUsageItem {} }
    }
    Rectangle { y: 136; width: parent.width; height: 112; color: Theme.paper }
    MenuBar { objectName: "MenuBar"; x: 28; y: 148; width: parent.width - 56; scroll: true }
}
