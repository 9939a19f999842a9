import QtQuick
import Stone

// Its rows are as high as a finger needs, and lower on phones.
SizePanelBase {
    id: root
    readonly property int row: 88
    readonly property int gap: Theme.wide ? 0 : 8
    width: 728
    height: rows.height + 48

    component Caption: Label { height: root.row; color: Theme.text2; size: 28 }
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
        Number { objectName: "Ifd" }
        Item { width: 56; height: 1 }
        Step { objectName: "Button_Add"; by: 10 }
    }

    Card {
        anchors.fill: parent
        depth: "floating"
        MouseArea { anchors.fill: parent }
    }
    Column {
        id: rows
        x: 24; y: 24
        spacing: root.gap
        // The numbers stand before their sliders.
        Label {
            id: text
            objectName: "Text"
            width: root.width - 48; height: fields.visible ? fields.height : root.row
            size: 28
            Grid {
                id: fields
                visible: text.text === ""
                columns: 2
                rowSpacing: root.gap
                Caption { width: 56; text: "宽" }
                Number { objectName: "Width_Ifd" }
                Caption { width: 56; text: "高" }
                Number { objectName: "Height_Ifd" }
            }
        }
        Column {
            objectName: "OutSetting"
            spacing: root.gap
            Band { objectName: "OutWidth"; label: "外圈宽度" }
            Band { objectName: "OutWidth2"; label: "中圈宽度" }
            Band { objectName: "OutWidth3"; label: "内圈宽度" }
        }
    }
    Column {
        objectName: "Sliders"
        x: 24 + 56 + 168; y: 24
        spacing: root.gap
        Side { objectName: "Width" }
        Side { objectName: "Height" }
    }
}
