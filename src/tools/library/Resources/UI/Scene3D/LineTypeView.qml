import QtQuick
import Stone

LineTypeBase {
    id: root
    anchors.fill: parent

    SchemePanel {
        title: "波打线"
        RecyclingGrid {
            objectName: "Scroll View"
            y: 112; width: parent.width; height: parent.height - y
            CellTemplate {
                name: "LineTypeItem"
                LineTypeItemBase {
                    id: cell
                    width: 168; height: 236
                    UIRawImage { objectName: "Img"; x: 3; y: 12; width: 162; height: 162; radius: Theme.radiusSmall; outlined: true; icon: "border_outer" }
                    UIButtonBase { objectName: "Btn_Img"; width: 168; height: 236; onClicked: cell.OnClick() }
                    Item {
                        objectName: "Bottom"
                        y: 148; width: 168; height: 88
                        Label { objectName: "Text_Name"; x: 6; y: 30; width: 76; height: 54; text: cell.name; size: 24 }
                        UIButtonBase {
                            objectName: "Btn_CAD"
                            x: 84; width: 84; height: 88
                            onClicked: cell.OnCad()
                            Rectangle {
                                x: 9; y: 36; width: 72; height: 42; radius: Theme.radiusSmall
                                color: parent.pressed ? Theme.sunk : Theme.card
                                border { width: 2; color: Theme.border }
                                Label { anchors.centerIn: parent; text: "CAD"; size: 24 }
                            }
                        }
                    }
                }
            }
        }
        EmptyPage {
            visible: root.found === 0
            anchors.centerIn: parent
            icon: "border_outer"; text: "这个场景没有波打线"
        }
    }
}
