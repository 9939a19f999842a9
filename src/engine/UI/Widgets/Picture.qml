import QtQuick
import Stone

PictureBase {
    id: root
    property string icon: "layers"
    Icon {
        visible: root.shown < 1 && root.icon !== ""
        anchors.centerIn: parent
        name: root.status === PictureBase.Failed ? "broken_image" : root.icon
        size: Math.max(24, Math.min(96, Math.min(root.width, root.height) * 0.36))
        color: Theme.placeholderIcon
        opacity: 1 - root.shown
    }
}
