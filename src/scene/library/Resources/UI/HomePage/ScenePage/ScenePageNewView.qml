import QtQuick
import Stone

// The page lies between the bars of the main menu. The lists open over everything below the tabs.
ScenePageNewBase {
    anchors { fill: parent; topMargin: Theme.menuTop; bottomMargin: Theme.menuFoot }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }
    MenuBar {
        objectName: "TopMenu"
        x: Theme.margin; y: 12
        width: tools.x - x - 24
        rowHeight: 88; spacing: 36; scroll: true
        Tab {}
    }
    Row {
        id: tools
        objectName: "TopTool"
        x: parent.width - width - Theme.margin + 4; y: (112 - height) / 2
        spacing: 8
        ToolButton { objectName: "Btn_PaiBan"; icon: "grid_on"; text: "排版" }
        ToolButton { objectName: "Btn_Process"; icon: "water_drop"; text: "水刀" }
        ToolButton { objectName: "Btn_Pieces"; icon: "flip"; text: "对花" }
        ToolButton { objectName: "Btn_Cut"; icon: "content_cut"; text: "切割" }
        ToolButton { objectName: "Btn_Upload"; icon: "add_photo_alternate"; text: "上传" }
        ToolButton { objectName: "Btn_AR"; icon: "view_in_ar"; text: "AR" }
        ToolButton { objectName: "Btn_Mirror"; icon: "compare"; text: "镜像拍" }
        ToolButton {
            property int status: 0
            objectName: "Btn_Download"
            width: 128
            icon: ["download", "close", "download_done"][status]
            text: ["一键下载", "取消下载", "全部已下载"][status]
        }
        ToolButton { objectName: "Btn_Transfer"; icon: "format_list_bulleted"; text: "下载列表" }
    }
    EmptyPage { anchors.centerIn: parent; icon: "hourglass_empty"; text: "这里还没有内容" }
}
