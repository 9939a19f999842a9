import QtQuick
import Stone

// The stone library at the side of a page: white, of full height. It slides in at the right; the handle hangs on its
// edge. The items in `beside` stand next to it, and move along.
Item {
    id: root
    property bool open: false
    property bool dragging: false  // a finger scrolls the stones
    property alias hasPlan: tabs.hasPlan
    property alias beside: beside.data
    objectName: "Rect"
    x: open ? 0 : width
    width: parent.width; height: parent.height
    Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }

    PanelHandle { objectName: "Btn_RightPopUp"; icon: root.open ? "chevron_right" : "chevron_left" }
    Rectangle { anchors.fill: parent; color: Theme.card; MouseArea { anchors.fill: parent } }

    ProductTabs { id: tabs; foot: addStone.visible ? addStone.height + 32 : 0 }
    UIButton {
        id: addStone
        objectName: "AddStoneBtn"
        kind: "main"; icon: "add_photo_alternate"; text: "添加石材"
        x: 16; width: parent.width - 2 * x
        anchors { bottom: parent.bottom; bottomMargin: 16 }
        enabled: !root.dragging
        opacity: root.dragging ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: Theme.pictureTime } }
    }
    Item { id: beside }
}
