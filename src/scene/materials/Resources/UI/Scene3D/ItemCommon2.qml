import QtQuick
import Stone

ItemCommonBase {
    id: root
    width: 156; height: 198

    UIButtonBase { anchors.fill: parent; onClicked: root.OnSelectClick() }
    // The user's own stones are shown whole: the marks lie in the corners of this frame.
    Rectangle { visible: root.isOwn; x: 2; y: 2; width: 151; height: 151; radius: Theme.radiusSmall; color: Theme.paper }
    UIRawImage { objectName: "RawImage"; x: 2; y: 2; width: 151; height: 151; radius: Theme.radiusSmall; outlined: true }
    Loader {
        active: root.count !== "" || root.isPackUp
        anchors.fill: parent
        sourceComponent: Item {
            Rectangle { objectName: "ExpandBg"; visible: root.isPart; x: 2; y: 155; width: 151; height: 41; radius: Theme.radiusSmall; color: Theme.tealWash }
            Rectangle {
                visible: !root.isPackUp
                x: 145 - width; y: 113; width: number.implicitWidth + 20; height: 34; radius: Theme.radiusSmall
                color: Theme.shade
                Label { id: number; objectName: "Text_Count"; anchors.centerIn: parent; text: root.count; size: 22; color: "white" }
            }
            Rectangle {
                objectName: "PackUp"
                visible: root.isPackUp
                x: 2; y: 2; width: 151; height: 194; radius: Theme.radiusSmall
                color: Theme.tealWash
                Icon { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 54 } name: "expand_less" }
                Label { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 104 } text: "收起"; size: 24 }
            }
        }
    }
    Chosen { visible: root.selected; x: 2; y: 2; width: 151; height: 151 }
    Label { objectName: "Text_Name"; x: 6; y: 156; width: 146; text: root.name; size: 24 }
    Mark { objectName: "New"; visible: root.isNew; x: 105; y: 10 }
    Rectangle {
        objectName: "Cloud"
        visible: root.isCloud
        x: 8; y: 113; width: 44; height: 34; radius: Theme.radiusSmall
        color: Theme.shade
        Icon { anchors.centerIn: parent; name: "cloud_done"; size: 26; color: "white" }
    }
    Loader {
        objectName: "Top_Btn"
        active: root.isOwn; visible: active
        x: 65; y: 2; width: 88; height: 88
        sourceComponent: UIButtonBase {
            onClicked: root.OnTopStoneClick()
            Rectangle {
                x: 38; y: 6; width: 44; height: 44; radius: 22
                color: parent.pressed ? Theme.sunk : Theme.card
                Icon { anchors.centerIn: parent; name: "push_pin"; size: 28; color: root.isTop ? Theme.teal : Theme.text }
            }
        }
    }
}
