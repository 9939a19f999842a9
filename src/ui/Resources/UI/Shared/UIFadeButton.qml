import QtQuick
import Stone

UIFadeButtonBase {
    id: root
    property string icon
    property string badge
    implicitWidth: 104
    implicitHeight: Theme.wide ? 65 : 112
    ToolFace { control: root; selected: root.lit }
}
