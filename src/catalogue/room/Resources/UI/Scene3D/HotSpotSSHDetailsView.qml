import QtQuick
import Stone

HotSpotSSHDetailsBase {
    anchors.fill: parent
    component Line: Fact { width: 688; height: 84; line: Theme.lineInCard }
    RoomProduct {
        Line { objectName: "NO"; name: "编号" }
        Line { objectName: "Size"; name: "产品尺寸" }
        Line { objectName: "Address"; name: "地址" }
        Line { objectName: "Price"; name: "价格" }
        Line { objectName: "Self"; name: "销售" }
        Line { objectName: "Order"; name: "预订" }
        buttons: [
            UIButton { objectName: "Button_Order"; kind: "main"; icon: "schedule"; text: "预订" },
            UIButton { objectName: "Button_Video"; icon: "play_circle"; text: "播放视频" }
        ]
        more: LayoutControl {
            objectName: "Pictures"
            x: 24
            columns: 1; rowSpacing: 24
            UIRawImage { width: 760; height: 464; radius: Theme.radius; outlined: true }
        }
    }
}
