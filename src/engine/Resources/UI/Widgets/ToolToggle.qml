import QtQuick
import Stone

UIToggle {
    id: root
    property string icon
    property string badge
    implicitWidth: 104
    implicitHeight: Theme.wide ? 65 : 112
    ToolFace { control: root; selected: root.checked }
}
