import QtQuick
import Stone

DazIdeDetailBase {
    id: root
    anchors.fill: parent
    picture: UIRawImage { width: 1380; height: 920; radius: Theme.radius; outlined: true }
    SlabPage { filled: root.filled }
}
