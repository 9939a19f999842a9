import QtQuick
import Stone

// The lists above this page leave its upper 136 free, except for their search field.
DownloadPageBase {
    id: root
    property bool deletes: false
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    Item {
        objectName: "TopTool"
        x: Theme.margin; y: 24
        width: Theme.touch; height: Theme.touch
        IconButton { objectName: "Button_return"; icon: "arrow_back" }
    }
    MenuBar {
        objectName: "TopMenu"
        x: 208; y: 24
        width: 300
        rowHeight: 88; spacing: 56; scroll: true
        Tab {}
    }
    UIButton {
        objectName: "DeleteBtn"
        visible: !root.deletes
        x: parent.width - width - Theme.margin; y: 24
        width: 184
        icon: "delete_outline"; text: "删除"
    }
}
