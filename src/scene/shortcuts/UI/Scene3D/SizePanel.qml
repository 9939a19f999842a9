import QtQuick
import Stone

// Its rows are as high as a finger needs, and lower on phones.
SizePanelBase {
    id: root
    readonly property int row: Theme.wide ? 72 : 88
    width: 592
    height: rows.height + 32

    component Step: IconButton {
        property int by
        height: root.row
        icon: by > 0 ? "add" : "remove"
        plain: true; repeating: true
    }
    component Number: UIInput {
        width: 168
        onCard: true
        characters: "0-9"
    }
    component Side: Row {
        property alias label: caption.text
        spacing: 4
        Label { id: caption; width: 40; height: root.row; color: Theme.text2; size: 28 }
        Step { objectName: "Button_Min"; by: -10; onClicked: slider.value += by }
        UISlider { id: slider; objectName: "Slider"; width: root.width - 48 - 2 * 88 - 40 - 12; height: root.row; step: 1; unit: " mm" }
        Step { objectName: "Button_Add"; by: 10; onClicked: slider.value += by }
    }
    component Band: Row {
        property alias label: caption.text
        spacing: 4
        Label { id: caption; width: 184; height: root.row; color: Theme.text2; size: 28 }
        Step { objectName: "Button_Min"; by: -10 }
        Number { objectName: "Ifd" }
        Step { objectName: "Button_Add"; by: 10 }
    }

    Card {
        anchors.fill: parent
        depth: "floating"
        MouseArea { anchors.fill: parent }
    }
    Column {
        id: rows
        x: 24; y: 16
        Label {
            objectName: "Text"
            width: root.width - 48; height: 88
            size: 28
            Row {
                visible: parent.text === ""
                anchors { left: parent.left; right: parent.right }
                spacing: 16
                Label { height: 88; text: "宽"; size: 28; color: Theme.text2 }
                Number { objectName: "Width_Ifd"; width: 208 }
                Label { height: 88; text: "高"; size: 28; color: Theme.text2 }
                Number { objectName: "Height_Ifd"; width: 208 }
            }
        }
        Column {
            objectName: "Sliders"
            Side { objectName: "Width"; label: "宽" }
            Side { objectName: "Height"; label: "高" }
        }
        Column {
            objectName: "OutSetting"
            Band { objectName: "OutWidth"; label: "外圈宽度" }
            Band { objectName: "OutWidth2"; label: "中圈宽度" }
            Band { objectName: "OutWidth3"; label: "内圈宽度" }
        }
    }
}
