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
    PageTop {
        title: "品牌选材中心"
        UIButton { objectName: "CollectBtn"; x: parent.width - width; icon: "favorite_border"; text: "收藏" }
    }
}
