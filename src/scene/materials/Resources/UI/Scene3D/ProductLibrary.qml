import QtQuick
import Stone

// The stones of a tab, below its controls. `tail` stands beside the search field; chips, if there are any, under the
// drop-downs.
Item {
    id: root
    property alias tail: tail.data
    property alias hasColors: color.visible
    property int found: 0  // number of stones; -1 while they are looked for
    property int progress: 0  // percent of the stones that are still to be downloaded
    property bool asked: false  // whether only some of the stones were asked for
    property string emptyText
    property string emptyHint
    property string awaits  // the server's operation that brings the stones
    objectName: "Library"
    anchors.fill: parent

    UIInput {
        objectName: "InputField"
        x: 8; y: 12
        width: tail.x - 8 - (tail.width > 0 ? 8 : 0)
        icon: "search"; placeholder: "搜索石材"; onCard: true
        tail: UIButtonBase {
            objectName: "Button_Clear"
            visible: parent.parent.text !== "" && !parent.parent.activeFocus
            width: 76; height: 88
            Icon { anchors.centerIn: parent; name: "cancel"; size: 40; color: Theme.text3 }
        }
    }
    Row { id: tail; x: parent.width - width - 8; y: 12; height: 88 }

    Dropdown {
        id: type
        objectName: "UIDropDown_Type"
        x: 8; y: 108
        width: color.visible ? (parent.width - 24) / 2 : parent.width - 16
        caption: "类别："; onCard: true
    }
    Dropdown {
        id: color
        objectName: "UIDropDown_Color"
        x: parent.width - width - 8; y: 108
        width: type.width
        caption: "色系："; onCard: true
    }
    Column {
        id: chips
        y: 208
        width: parent.width
        spacing: 12
        ScrollArea {
            objectName: "HotColorGroup"
            visible: row.implicitWidth > 0
            width: parent.width; height: 72
            horizontal: true
            ToggleGroup {
                allowNone: true
                width: row.implicitWidth + 16; height: 72
                Row { id: row; objectName: "Chips"; x: 8; y: 8; spacing: 8 }
            }
        }
        Rectangle {
            objectName: "Text_DownloadProgress"
            visible: root.progress > 0
            x: 8; width: parent.width - 16; height: 46; radius: Theme.radiusSmall
            color: Theme.tealWash
            Label { objectName: "Text"; anchors.centerIn: parent; text: "正在更新材质库，剩余" + root.progress + "%..."; size: 24 }
        }
    }

    RecyclingGrid {
        id: stones
        objectName: "Scroll View"
        anchors { fill: parent; topMargin: chips.y + (chips.height > 0 ? chips.height + 12 : 0) }
    }
    EmptyPage {
        objectName: "QueSheng"
        visible: root.found === 0 && !late.waiting
        anchors { horizontalCenter: parent.horizontalCenter; top: stones.top; topMargin: Math.min(228, (stones.height - height) / 2) }
        icon: root.asked ? "search_off" : "layers"
        text: root.asked ? "没有找到相关石材" : root.emptyText
        hint: root.asked ? "换个名称或选择全部试试" : root.emptyHint
    }
    Spinner { anchors.centerIn: late; visible: late.waiting && !late.visible }
    LateHint {
        id: late
        anchors { horizontalCenter: parent.horizontalCenter; top: stones.top; topMargin: Math.min(180, (stones.height - height) / 2) }
        awaits: root.found === 0 && !root.asked ? root.awaits : ""
        text: "石材还没有载入"
    }
}
