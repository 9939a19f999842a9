import QtQuick
import Stone

EnterpriseBase {
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    CellList {
        objectName: "CompanyScrollView"
        anchors { fill: parent; topMargin: 128 }
        columns: 3
        cell: ItemEnterprise {}
        emptyIcon: ""
    }
    Item {
        objectName: "TopMenu"
        x: Theme.margin; y: 24
        width: parent.width - 2 * x; height: 88
        IconButton { objectName: "BackBtn"; icon: "arrow_back" }
        Label { x: 120; height: parent.height; text: "品牌选材中心"; size: 44; bold: true }
        UIButton { objectName: "CollectBtn"; x: parent.width - width; icon: "favorite_border"; text: "收藏" }
    }
}
