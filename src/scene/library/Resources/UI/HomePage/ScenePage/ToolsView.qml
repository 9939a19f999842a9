import QtQuick
import Stone

// The panel hangs from the upper right corner of the page below.
ToolsBase {
    anchors.fill: parent

    component Tool: UIButtonBase {
        id: tool
        property string icon
        width: 176; height: 168
        Rectangle { anchors.fill: parent; radius: Theme.radius; color: tool.pressed ? Theme.sunk : Theme.paper }
        Icon { y: 32; anchors.horizontalCenter: parent.horizontalCenter; name: tool.icon; size: 56 }
        Label { y: 100; anchors.horizontalCenter: parent.horizontalCenter; text: tool.text; size: 28 }
    }

    Card {
        objectName: "TopTool"
        x: parent.width - width - Theme.margin; y: Theme.menuTop
        width: grid.width + 48; height: 216
        depth: "floating"
        MouseArea { anchors.fill: parent }
        Row {
            id: grid
            objectName: "Grid"
            x: 24; y: 24
            spacing: 16
            Tool { objectName: "Btn_Process"; icon: "water_drop"; text: "水刀" }
            Tool { objectName: "Btn_Pieces"; icon: "flip"; text: "对花" }
            Tool { objectName: "Btn_AR"; icon: "view_in_ar"; text: "AR" }
            Tool { objectName: "Btn_Mirror"; icon: "compare"; text: "镜像拍" }
            Tool { objectName: "Btn_PaiBan"; icon: "grid_on"; text: "排版" }
        }
    }
}
