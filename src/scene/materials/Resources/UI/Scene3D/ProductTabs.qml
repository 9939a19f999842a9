import QtQuick
import Stone

// The tabs of the stone library, on a page that has the library at its side. Below them is the place for the page of
// the open tab. `foot` is the height that stays free at the bottom.
Item {
    property int foot: 0
    property bool hasPlan: false  // whether there is a floor plan, which has a tab of its own
    anchors.fill: parent
    ToggleGroup {
        id: menu
        objectName: "Menu"
        width: parent.width; height: 104
        Row {
            anchors.centerIn: parent
            readonly property int size: menu.parent.hasPlan ? 26 : 28
            spacing: menu.parent.hasPlan ? 24 : 48
            Tab { objectName: "Tog_Diy"; visible: menu.parent.hasPlan; size: parent.size; text: "画户型"; height: menu.height }
            Tab { objectName: "Tog_General"; size: parent.size; text: "全部产品"; height: menu.height }
            Tab { objectName: "Tog_Customize"; size: parent.size; text: "我的产品"; height: menu.height }
            Tab { objectName: "Tog_Enterprise"; size: parent.size; text: "品牌产品"; height: menu.height }
        }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: Theme.hairline; color: Theme.lineInCard }
    }
    Item {
        objectName: "ViewParent"
        y: menu.height
        width: parent.width; height: parent.height - y - parent.foot
    }
}
