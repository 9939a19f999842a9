import QtQuick
import Stone

StoneSmallDetailBase {
    anchors.fill: parent
    component Line: Fact { width: 688; height: Theme.wide ? 72 : 84; line: Theme.lineInCard }
    RoomProduct {
        Line { objectName: "Name"; name: "名称" }
        Line { objectName: "TypeText"; name: "类别" }
        Line { objectName: "ColorText"; name: "颜色" }
        Line { objectName: "AddressText"; name: "产地" }
        Line { objectName: "TimeText"; name: "上市时间" }
        Line { objectName: "SizeText"; name: "尺寸" }
    }
}
