import QtQuick
import Stone

HouseDesignsBase {
    id: root
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.dim; MouseArea { anchors.fill: parent; onWheel: {} } }
    Rectangle {
        objectName: "Image"
        anchors.centerIn: parent
        width: 1728; height: Math.min(1280, root.height - 80)
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }

        Label { x: 64; y: 48; text: "我的户型"; size: 44; bold: true }
        IconButton { objectName: "CloseBtn"; icon: "close"; plain: true; x: parent.width - width - 40; y: 36 }
        RecyclingGrid {
            objectName: "Scroll View"
            x: 64; y: 144
            width: parent.width - 2 * x; height: parent.height - y - 24
            spacing: 26
            CellTemplate {
                name: "Item_HouseDesign"
                Item {
                    width: 380; height: 380
                    Item {
                        objectName: "New"
                        anchors.fill: parent
                        UIButtonBase {
                            objectName: "Btn_New"
                            anchors.fill: parent
                            Rectangle {
                                anchors.fill: parent
                                radius: Theme.radius
                                color: parent.pressed ? Theme.sunk : Theme.paper
                                border { width: 2; color: Theme.line }
                            }
                            Icon { x: (parent.width - width) / 2; y: 130; name: "add"; size: 64 }
                            Label { y: 210; width: parent.width; horizontalAlignment: Text.AlignHCenter; text: "新建户型" }
                        }
                    }
                    Item {
                        objectName: "Open"
                        anchors.fill: parent
                        Rectangle { anchors.fill: parent; radius: Theme.radius; color: Theme.card; border { width: 2; color: Theme.line } }
                        Picture { objectName: "Image"; x: 2; y: 2; width: 376; height: 282; radius: Theme.radius; squareFoot: true; icon: "architecture" }
                        Label { objectName: "Txt_Name"; x: 24; y: 306; width: 260; size: 28 }
                        UIButtonBase { objectName: "Btn_Open"; width: parent.width; height: 284 }
                        IconButton { objectName: "Button_Delete"; icon: "delete_outline"; plain: true; x: 288; y: 288 }
                    }
                }
            }
        }
    }
}
