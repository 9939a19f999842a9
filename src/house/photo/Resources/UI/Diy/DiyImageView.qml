import QtQuick
import Stone

// The photo lies below the page, in the scene. The user first picks it, then taps round its floor, then lays stone. On
// a wide screen the controls stand beside the photo.
DiyImageBase {
    id: root
    readonly property int edge: Theme.wide ? 16 : 32
    anchors.fill: parent

    component Side: Column {
        property alias name: slider.objectName
        property alias label: label.text
        property alias from: slider.from
        property alias to: slider.to
        property alias value: slider.value
        property string unit
        property int digits: 0
        width: Theme.wide ? 304 : 400
        Row {
            width: parent.width
            Label { id: label; width: parent.width - 120; size: 28; bold: true }
            Label { width: 120; size: 28; color: Theme.text2; horizontalAlignment: Text.AlignRight; text: slider.value.toFixed(digits) + unit }
        }
        UISlider { id: slider; width: parent.width }
    }

    Item {
        objectName: "Fram"
        anchors.centerIn: parent
        width: root.photo.width; height: root.photo.height
        TapMarks { id: marks; objectName: "Marks"; visible: root.step === DiyImageBase.TapPoints && !root.loading }
    }
    Spinner { anchors.centerIn: parent; size: 96; visible: root.loading }
    ShortcutBar {
        objectName: "Bottom"
        leftEdge: Theme.wide ? fit.x + fit.width : 0
        anchors.bottomMargin: Theme.wide ? root.edge : 176
    }
    Card {
        depth: "floating"
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.edge
        width: hint.width + 64; height: 80
        visible: root.step === DiyImageBase.TapPoints && marks.points.length === 0
        Label { id: hint; anchors.centerIn: parent; text: "请依次点选铺贴区域的各个角"; size: 30 }
    }

    FloatingBar {
        x: root.edge; y: root.edge
        IconButton { objectName: "Btn_Return"; icon: "arrow_back"; plain: true; width: 104; height: Theme.wide ? 65 : 80 }
    }
    UIButton {
        objectName: "Btn_AddBg"
        anchors.centerIn: parent
        icon: "add_photo_alternate"; text: "添加照片"
        visible: root.step === DiyImageBase.AddPhoto
    }
    Card {
        depth: "floating"
        x: Theme.wide ? root.width - width - root.edge : (root.width - width) / 2
        anchors { bottom: parent.bottom; bottomMargin: root.edge }
        width: points.width + 32; height: points.height + 32
        visible: root.step === DiyImageBase.TapPoints
        Grid {
            id: points
            columns: Theme.wide ? 1 : 2
            objectName: "Points"
            x: 16; y: 16
            spacing: 16
            UIButton { objectName: "Btn_Clear"; icon: "undo"; text: "撤回一点"; implicitWidth: 246 }
            UIButton { objectName: "Btn_Complete"; kind: "main"; icon: "check"; text: "完成"; implicitWidth: 246; busy: root.loading }
        }
    }
    Card {
        id: fit
        depth: "floating"
        x: Theme.wide ? root.edge : (root.width - (root.libraryOpen ? 480 : 0) - width) / 2
        anchors { bottom: parent.bottom; bottomMargin: root.edge }
        width: sliders.width + 64; height: Theme.wide ? sliders.height + 64 : 160
        visible: root.step === DiyImageBase.Fit
        Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }
        MouseArea { anchors.fill: parent }
        Grid {
            id: sliders
            objectName: "Sliders"
            x: 32; anchors.verticalCenter: parent.verticalCenter
            columns: Theme.wide ? 1 : 3
            columnSpacing: 48; rowSpacing: 16
            Side { name: "TexSize"; label: "纹理大小"; from: 0.2; to: 5; value: 1; digits: 1 }
            Side { name: "VerPerspec"; label: "左右透视"; from: -90; to: 90; value: 0; unit: "°" }
            Side { name: "HorPerSpec"; label: "前后透视"; from: 0; to: 90; value: 64; unit: "°" }
        }
    }

    Item {
        objectName: "Right"
        anchors.right: parent.right
        width: 480; height: parent.height
        visible: root.step === DiyImageBase.Fit
        LibraryPanel {
            open: root.libraryOpen
        }
    }
}
