import QtQuick
import Stone

DownloadEnterpriseBase {
    id: root
    property bool deletes: false
    anchors.fill: parent
    CellList {
        objectName: "CompanyScrollView"
        anchors { fill: parent; topMargin: 136 }
        columns: 4
        cell: ItemDownloadEnterprise {}
        emptyIcon: root.deletes ? "storefront" : ""
        emptyText: root.deletes ? "没有已下载的企业石材" : ""
    }
}
