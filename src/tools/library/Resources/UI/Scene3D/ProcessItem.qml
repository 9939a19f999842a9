import QtQuick
import QtQuick.Shapes
import Stone

ProcessItemBase {
    id: root
    width: 168; height: 236

    Item {
        x: 3; y: 12; width: 162; height: 162
        UIRawImage {
            objectName: "Img"
            anchors.centerIn: parent
            width: 162 * root.shape.width; height: 162 * root.shape.height
            radius: Theme.radiusSmall; outlined: true; icon: "water_drop"
            opacity: root.here || root.progress >= 0 ? 1 : 0.55
        }
        Rectangle { anchors { fill: parent; margins: 3 } visible: root.selected; radius: 5; color: "transparent"; border { width: 6; color: "white" } }
        Rectangle { anchors { fill: parent; margins: -3 } visible: root.selected; radius: Theme.radiusSmall + 3; color: "transparent"; border { width: 6; color: Theme.teal } }
    }
    UIButtonBase {
        objectName: "Btn_Img"
        y: 8; width: parent.width; height: 170
        onClicked: root.OnClick()
    }
    UIButtonBase {
        objectName: "Btn_download"
        visible: !root.here && root.progress < 0
        y: 8; width: parent.width; height: 170
        onClicked: root.OnDownload()
        Rectangle {
            anchors.centerIn: parent
            width: 64; height: 64; radius: 32
            color: parent.pressed ? Theme.graphitePressed : Theme.graphite
            Icon { anchors.centerIn: parent; name: "download"; size: 40; color: "white" }
        }
    }
    ProgressRing { objectName: "Image_Process"; visible: root.progress >= 0; x: 38; y: 47; position: root.progress }
    Item {
        objectName: "Bottom"
        y: 178; width: parent.width; height: 58
        Label {
            objectName: "Text_Name"
            x: 6; y: 4; width: root.pinnable ? 126 : 160
            text: root.name
            size: 24; bold: root.selected
            color: root.selected ? Theme.teal : Theme.text
        }
        UIButtonBase {
            objectName: "Btn_Topping"
            visible: root.pinnable
            x: 84; y: -30; width: 84; height: 88
            onClicked: root.OnTopping()
            Icon { x: 48; y: 37; name: "push_pin"; size: 28; color: root.pinned ? Theme.teal : Theme.text }
        }
        UIButtonBase {
            objectName: "Btn_Delete"
            visible: root.deletable
            x: 80; y: -170; width: 88; height: 88
            onClicked: root.OnDelete()
            Rectangle {
                x: 17; y: 10; width: 64; height: 64; radius: 32
                color: "white"
                Icon { anchors.centerIn: parent; name: "delete_outline"; size: 38 }
            }
        }
    }
}
