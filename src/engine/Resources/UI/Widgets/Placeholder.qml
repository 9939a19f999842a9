import QtQuick
import Stone

// A bar in the place of a text that is still missing. Hide it when the text is there.
PictureBase {
    implicitHeight: 24
    radius: Theme.radiusSmall
    waiting: visible
}
