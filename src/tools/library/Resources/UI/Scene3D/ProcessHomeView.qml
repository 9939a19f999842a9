import QtQuick
import Stone

ProcessHomeBase {
    anchors.fill: parent

    component Tool: UIToggle {
        id: tool
        property string icon
        width: 200; height: 76
        Rectangle { anchors.fill: parent; radius: Theme.radius; color: tool.checked ? Theme.teal : tool.pressed ? Theme.sunk : "transparent" }
        Row {
            anchors.centerIn: parent
            spacing: 12
            Icon { name: tool.icon; size: 38; color: tool.checked ? "white" : Theme.text; anchors.verticalCenter: parent.verticalCenter }
            Label { text: tool.text; size: 28; bold: tool.checked; color: tool.checked ? "white" : Theme.text }
        }
    }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent; onWheel: {} } }
    Item {
        objectName: "Main"
        anchors.fill: parent
        IconButton { objectName: "Btn_Close"; x: Theme.margin; y: 32; icon: "close" }
        SegmentBar {
            objectName: "Menu"
            x: (parent.width - width) / 2; y: 30
            Tool { objectName: "Tog_Pave"; icon: "water_drop"; text: "水刀" }
            Tool { objectName: "Tog_Piece"; icon: "flip"; text: "对花" }
            Tool { objectName: "Tog_Cut"; icon: "content_cut"; text: "切割" }
        }
    }
}
