import QtQuick
import Stone

// A view of 100 controls: ten rows of ten.
Item {
    anchors.fill: parent
    Repeater {
        model: 10
        Item {
            required property int index
            objectName: "Row" + index
            y: 140 * index
            UIButton { objectName: "Button_Save"; text: "保存"; kind: "main" }
            UIButton { objectName: "Button_Cancel"; text: "取消"; x: 160 }
            IconButton { objectName: "Button_Search"; icon: "search"; x: 320 }
            ToolButton { objectName: "Button_Undo"; icon: "undo"; text: "撤销"; x: 420 }
            ToolToggle { objectName: "Tog_Move"; icon: "open_with"; text: "移动"; x: 540 }
            Chip { objectName: "Tog_Room"; text: "客厅"; x: 660 }
            Switch { objectName: "Tog_Light"; x: 800 }
            UIInput { objectName: "Input_Name"; placeholder: "名称"; x: 920; width: 300 }
            UISlider { objectName: "Slider_Width"; x: 1240; width: 300 }
            Picture { objectName: "Picture"; x: 1560; width: 120; height: 120 }
        }
    }
}
