import QtQuick
import Stone

// The parts that the tools share, on one page.
ToolWindow {
    title: "罗盘星拼花"
    corner: [
        UIButton { icon: "replay"; text: "重置" },
        IconButton { icon: "play_circle_outline" }
    ]
    ModelView {
        id: piece
        objectName: "Piece"
        x: 443; y: 268; width: 702; height: 702
        Measures {
            anchors.fill: parent
            distance: 73
            across: Label { text: "1600" }
            down: Label { text: "1200"; rotation: -90 }
        }
    }
    ToggleGroup {
        objectName: "Cases"
        x: 1200; y: 268; width: 140; height: 702
        Column { objectName: "Content"; spacing: 47 }
    }
    ToggleGroup {
        objectName: "Slots"
        x: 300; y: 1080; width: 1000; height: 200
        Row { objectName: "Content"; spacing: 52 }
    }
    ToolFoot {
        objectName: "Bottom"
        leave: UIButton { objectName: "Button_Cancel"; text: "取消" }
        UIButton { objectName: "Btn_Share"; text: "分享"; visible: false }
        UIButton { objectName: "Btn_Save"; text: "保存" }
        UIButton { objectName: "Button_Apply"; text: "应用"; kind: "main" }
    }
}
