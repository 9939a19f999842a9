import QtQuick
import Stone

UIButtonBase {
    id: root
    property string icon
    property string badge
    implicitWidth: 104
    implicitHeight: Theme.wide ? 65 : 112
    ToolFace { control: root }
}
