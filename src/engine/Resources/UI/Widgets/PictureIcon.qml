import QtQuick
import Stone

// Stands in the place of a picture until the picture is there.
Icon {
    required property PictureBase picture
    property string icon
    name: picture.status === PictureBase.Failed ? "broken_image" : icon
    visible: picture.shown < 1 && icon !== ""
    anchors.centerIn: parent
    size: Math.max(24, Math.min(96, Math.min(picture.width, picture.height) * 0.36))
    color: Theme.placeholderIcon
    opacity: 1 - picture.shown
}
