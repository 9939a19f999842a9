import QtQuick
import Stone

StoneFurnitureSmallDetailBase {
    anchors.fill: parent
    component Line: Fact { width: 688; height: 98; line: Theme.lineInCard }
    RoomProduct {
        Line { objectName: "Name"; name: "编号" }
        Line { objectName: "TimeText"; name: "价格" }
        Line { objectName: "TypeText"; name: "结构" }
        Line { objectName: "AddressText"; name: "石材" }
        Line { objectName: "SizeText"; name: "规格" }
    }
}
