import QtQuick
import Stone

// An icon that turns teal, such as a favourite: `IconToggle { icon: "favorite_border"; iconOn: "favorite" }`.
UIToggle {
    id: root
    property string icon
    property string iconOn: icon
    property int size: 44
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch
    Icon {
        anchors.centerIn: parent
        name: root.checked ? root.iconOn : root.icon
        size: root.size
        color: !root.interactable ? Theme.off : root.checked ? Theme.teal : Theme.text
        opacity: root.pressed ? 0.5 : 1
    }
}
