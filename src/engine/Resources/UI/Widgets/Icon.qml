import QtQuick
import Stone

// A sign of the icon font by its ligature, such as "search".
Text {
    property string name
    property int size: 44

    text: name
    font.family: Theme.iconFont
    font.pixelSize: size
    color: Theme.text
    width: size
    height: size
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
}
