import QtQuick
import Stone

// On a phone the slots and the bands stand right of the preview.
HpProcessBase {
    id: root
    anchors.fill: parent

    component Band: Item {
        property alias label: caption.text
        property alias last: line.hidden
        width: parent.width; height: 88
        Label { id: caption; x: 40; height: parent.height }
        IconButton { objectName: "Button_Min"; icon: "remove"; plain: true; repeating: true; x: parent.width - 440 }
        Label {
            objectName: "InputField"
            x: parent.width - 376; width: 140; height: parent.height
            horizontalAlignment: Text.AlignRight
            bold: true
        }
        Label { x: parent.width - 230; height: parent.height; text: "mm"; size: 26; color: Theme.text3 }
        IconButton { objectName: "Button_Add"; icon: "add"; plain: true; repeating: true; x: parent.width - 144 }
        Rectangle {
            id: line
            property bool hidden: false
            visible: !hidden
            x: 40; width: parent.width - 80; height: Theme.hairline
            anchors.bottom: parent.bottom
            color: Theme.lineInCard
        }
    }

    ToolWindow {
        id: window
        readonly property real inner: width / shrunk
        title: root.title
        beside: root.listOpen ? 370 : 0
        standAlone: root.standAlone

        ModelView {
            id: preview
            objectName: "ComposeImg"
            x: Theme.wide ? 40 : (window.inner - width) / 2
            y: Theme.wide ? 152 : 105
            width: 720; height: 720
        }
        SlotHint {
            id: tip
            x: Theme.wide ? 800 : (window.inner - width) / 2
            y: Theme.wide ? 152 : 824
        }
        ToggleGroup {
            readonly property real step: Theme.wide ? 171 : 203
            function arrange() { for (let i = 0; i < children.length; ++i) children[i].x = i * step }
            objectName: "Products"
            x: Theme.wide ? 800 : (window.inner - width) / 2
            y: tip.y + 56
            width: childrenRect.width; height: 193
            onChildrenChanged: arrange()
            onStepChanged: arrange()
        }
        Card {
            objectName: "OutSetting"
            x: Theme.wide ? 800 : (window.inner - width) / 2
            y: tip.y + 56 + 193 + (Theme.wide ? 40 : 32)
            width: Theme.wide ? 664 : 840
            height: root.bands * 88
            Band { objectName: "Outer"; label: "外圈宽度"; last: root.bands === 1 }
            Band { objectName: "Middle"; label: "中圈宽度"; y: 88; last: root.bands === 2 }
            Band { objectName: "Inner"; label: "内圈宽度"; y: 176; last: true }
        }
        ToolFoot {
            objectName: "Bottom"
            leave: UIButton { objectName: "Button_Cancel"; text: "取消" }
            UIButton { objectName: "Button_Apply"; text: "应用"; kind: "main"; visible: !root.standAlone }
        }
    }
}
