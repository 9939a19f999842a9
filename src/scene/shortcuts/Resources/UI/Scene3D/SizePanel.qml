import QtQuick
import Stone

SizePanelBase {
    id: root
    readonly property int edge: Theme.wide ? 14 : 24
    readonly property int shown: Theme.wide ? 2 : parent.height < 1400 ? 3 : 5  // rows that show at once
    width: tune.visible ? 816 : 728
    height: Math.min(rows.height, shown * (Theme.touch + rows.spacing) - rows.spacing) + 2 * edge
    AdaptMobileKeyBoard {}

    component Caption: Label { height: Theme.touch; color: Theme.text2; size: 28 }
    component Step: IconButton {
        property int by
        icon: by > 0 ? "add" : "remove"
        plain: true; repeating: true
    }
    component Number: UIInput {
        width: 168
        onCard: true
        characters: "0-9"
    }
    component Side: Row {
        Step { objectName: "Button_Min"; by: -10; onClicked: slider.value += by }
        UISlider { id: slider; objectName: "Slider"; width: 280; step: 1; unit: " mm" }
        Step { objectName: "Button_Add"; by: 10; onClicked: slider.value += by }
    }
    component Band: Row {
        property alias label: caption.text
        Caption { id: caption; width: 224 }
        Step { objectName: "Button_Min"; by: -10 }
        Item { width: 56; height: 1 }
        Number { objectName: "InputField" }
        Item { width: 56; height: 1 }
        Step { objectName: "Button_Add"; by: 10 }
    }

    Card {
        anchors.fill: parent
        depth: "floating"
        MouseArea { anchors.fill: parent }
    }
    // On a low screen the panel stays small, so that the pattern can be seen beside it: the bands are reached by
    // scrolling.
    Flickable {
        id: flick
        anchors.fill: parent
        contentHeight: rows.height + 2 * root.edge
        interactive: contentHeight > height
        clip: interactive
        Column {
            id: rows
            x: 24; y: root.edge
            spacing: 8
            // The numbers stand before their sliders.
            Label {
                id: text
                objectName: "Text"
                width: 680; height: fields.visible ? fields.height : Theme.touch
                size: 28
                Grid {
                    id: fields
                    visible: text.text === ""
                    columns: 2
                    rowSpacing: 8
                    Caption { width: 56; text: "宽" }
                    Number { objectName: "Width_Ifd" }
                    Caption { width: 56; text: "高" }
                    Number { objectName: "Height_Ifd" }
                }
            }
            Column {
                objectName: "OutSetting"
                spacing: 8
                Band { objectName: "Outer"; label: "外圈宽度" }
                Band { objectName: "Middle"; label: "中圈宽度" }
                Band { objectName: "Inner"; label: "内圈宽度" }
            }
        }
        Column {
            objectName: "Sliders"
            x: 24 + 56 + 168; y: root.edge
            spacing: 8
            Side { objectName: "Width" }
            Side { objectName: "Height" }
        }
    }
    Rectangle { id: rule; visible: tune.visible; x: 708; y: 36; width: Theme.hairline; height: parent.height - 72; color: Theme.line }
    Rectangle {  // shows how far the rows are scrolled
        objectName: "Scrolled"
        visible: flick.interactive
        x: 706; width: 6; radius: 3
        y: rule.y + flick.visibleArea.yPosition * rule.height; height: flick.visibleArea.heightRatio * rule.height
        color: Theme.text3
    }
    IconButton {
        id: tune
        objectName: "Button_Tune"
        icon: "tune"; plain: true
        x: 720; y: (parent.height - height) / 2
    }
}
