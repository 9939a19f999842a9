import QtQuick
import Stone

ItemCommonBase {
    id: root
    width: 229; height: 217

    UIButtonBase { anchors.fill: parent; onClicked: root.OnSelectClick() }
    UIRawImage { objectName: "RawImage"; y: 2; width: 228; height: 125; radius: Theme.radiusSmall; outlined: true }
    Chosen { visible: root.selected; y: 2; width: 228; height: 125 }
    Label { objectName: "Text_Name"; x: 4; y: 132; width: 221; text: root.name; size: 24 }
    Label { objectName: "Text_Size"; x: 4; y: 166; width: 221; text: root.measure; size: 22; color: Theme.text2 }
}
