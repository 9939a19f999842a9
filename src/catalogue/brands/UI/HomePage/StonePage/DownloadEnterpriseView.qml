import QtQuick
import Stone

DownloadEnterpriseBase {
    property bool deletes: false
    anchors.fill: parent
    CellList {
        objectName: "CompanyScrollView"
        anchors { fill: parent; topMargin: 136 }
        columns: 4
        cell: ItemDownloadEnterprise {}
        emptyIcon: ""
    }
}
