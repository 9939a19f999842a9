import QtQuick
import Stone

MenuBarBase {
    id: root
    property bool onCard: false
    firstSpace: expandable ? 160 : 0
    item: Chip { onCard: root.onCard }

    component Fade: Rectangle {
        readonly property color paper: root.onCard ? Theme.card : Theme.paper
        z: 1
        width: 92; height: root.height  // also covers the last column of pixels where that is cut
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Qt.rgba(paper.r, paper.g, paper.b, 0) }
            GradientStop { position: 1; color: paper }
        }
    }
    data: [
        Fade { visible: root.before; x: -2; rotation: 180 },
        Fade { visible: root.more; x: root.width - 90 },
        Loader {
            active: root.expandable && root.rows > 1
            x: root.width - 128
            sourceComponent: ExpandButton { objectName: "ExpandBtn"; textOn: "收起"; checked: root.expanded; onToggled: root.expanded = checked }
        }
    ]
}
