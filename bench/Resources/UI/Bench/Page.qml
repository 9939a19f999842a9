import QtQuick
import Stone

// A page of 100 controls: ten rows of two buttons, a tool, a picture and an option bar with six entries. `written` has
// the entries written out in the template, as the baseline.
Item {
    id: root
    property bool written: false
    anchors.fill: parent
    Repeater {
        model: 10
        Item {
            required property int index
            objectName: "Row" + index
            y: 140 * index
            UIButton { objectName: "Button_Save"; text: "保存"; kind: "main" }
            IconButton { objectName: "Button_Search"; icon: "search"; x: 180 }
            UIFadeButton { objectName: "Button_Undo"; icon: "undo"; text: "撤销"; x: 320 }
            UIRawImage { objectName: "RawImage"; x: 460; width: 120; height: 120 }
            Loader {
                x: 620
                sourceComponent: root.written ? written : bar
                Component { id: bar; MenuBar { objectName: "Menu"; width: 1300 } }
                Component { id: written; ToggleGroup {
                    Row { spacing: 16; Repeater { model: ["全部", "大理石", "花岗岩", "砂岩", "石灰石", "玉石"]; Chip { required property string modelData; text: modelData } } }
                } }
            }
        }
    }
}
