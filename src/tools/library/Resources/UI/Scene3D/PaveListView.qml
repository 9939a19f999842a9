import QtQuick
import QtQuick.Shapes
import Stone

// The list is at the left of the room or tool, and as high as the screen.
PaveListBase {
    id: root
    anchors.fill: parent

    EmptyPage {
        visible: root.standAlone
        x: 370 + (parent.width - 370 - 480 - width) / 2; y: (parent.height - height) / 2
        icon: "water_drop"; text: "选择一个方案开始设计"; hint: "未下载的方案，点图片中间的按钮下载"
    }
    SchemePanel {
        title: "水刀方案"

        ToggleGroup {
            id: kinds
            objectName: "TypeGroup"
            y: Theme.wide ? 96 : 104; width: parent.width; height: Theme.touch
            Row {
                x: (parent.width - width) / 2
                spacing: 44
                Tab { id: magic; objectName: "Toggle_Magic"; text: "魔方"; size: 28 }
                Tab { objectName: "Toggle_Mosaic"; text: "拼花"; size: 28 }
                Tab { objectName: "Toggle_Bdx"; text: "波打线"; size: 28 }
            }
            Rectangle { y: parent.height - height; z: -1; width: parent.width; height: Theme.hairline; color: Theme.lineInCard }
        }
        Dropdown { objectName: "UIDropDown_Style"; x: 16; y: kinds.y + 104; width: 240; caption: "筛选："; onCard: true }
        UIToggle {
            id: deleting
            objectName: "Toggle_Delete"
            x: 264; y: kinds.y + 104; width: 88; height: 88
            Rectangle { anchors.fill: parent; radius: Theme.radius; color: parent.checked ? Theme.teal : Theme.paper }
            Icon { anchors.centerIn: parent; name: "delete_outline"; color: parent.checked ? "white" : Theme.text }
        }
        RecyclingGrid {
            objectName: "Scroll View"
            y: kinds.y + 208
            width: parent.width; height: parent.height - y

            CellTemplate {
                name: "PavingItem"
                Item {
                    readonly property bool selected: root.selected === "paving"
                    width: 168; height: 236
                    UIButtonBase { objectName: "Btn"; anchors.fill: parent }
                    Rectangle {
                        x: 3; y: 12; width: 162; height: 162; radius: Theme.radiusSmall
                        color: Theme.paper
                        border { width: parent.selected ? 6 : 2; color: parent.selected ? Theme.teal : Theme.line }
                        Shape {
                            anchors.fill: parent
                            ShapePath {
                                strokeColor: Theme.text; strokeWidth: 4; fillColor: "transparent"
                                PathSvg { path: "M21 31H141V131H21Z M21 64H141M21 98H141M81 31V64M51 64V98M111 64V98M81 98V131" }
                            }
                        }
                    }
                    Label { x: 6; y: 182; text: "工字拼"; size: 24; bold: parent.selected; color: parent.selected ? Theme.teal : Theme.text }
                }
            }
            CellTemplate { name: "ProcessItem"; ProcessItem {} }
        }
        EmptyPage {
            objectName: "EmptyPanel"
            visible: root.found === 0
            // The list of magic cubes always begins with running bond, so the text is lower there.
            anchors { horizontalCenter: parent.horizontalCenter; top: deleting.bottom }
            anchors.topMargin: magic.checked ? 340 : 200
            icon: root.collected ? "favorite_border" : "water_drop"
            text: root.collected ? "还没有收藏的方案" : "没有符合条件的方案"
            hint: "换个筛选看看"
        }
    }
}
