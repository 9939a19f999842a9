import QtQuick
import Stone

// A dialog over its dimmed page. Its content lies between title and buttons, and scrolls when the whole would be higher
// than 880. The safe button stands left, the main one right; `stacked` puts them one under the other. `cross` adds a
// button in the corner that closes the dialog, see `onClosed`.
Item {
    id: root
    property string title
    property bool cross: false
    property bool stacked: false
    property bool dimmed: true
    property int contentWidth: 896
    property int padding: 64
    readonly property bool isLong: title.lineCount > 1
    default property alias content: content.data
    property alias buttons: buttons.data
    signal closed

    anchors.fill: parent

    Rectangle {
        id: dim
        anchors.fill: parent
        color: root.dimmed ? Theme.dim : "transparent"
        // Nothing below a dialog can be pressed.
        MouseArea { anchors.fill: parent; enabled: root.dimmed; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        id: frame
        objectName: "Content"
        anchors.centerIn: parent
        width: root.contentWidth
        height: Math.min(area.y + content.height + foot.height + root.padding, 880, root.height - 40)
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        AdaptMobileKeyBoard {}

        Label {
            id: title
            objectName: "Text_Title"
            x: root.padding; y: root.padding - 8
            width: parent.width - 2 * x - (root.cross ? 56 : 0)
            text: root.title
            size: 44; bold: true
            wrapMode: Text.Wrap; maximumLineCount: 2
        }
        Flickable {
            id: area
            x: root.padding - 8
            y: title.text === "" ? root.padding : title.y + title.height + 24
            width: parent.width - 2 * x
            height: parent.height - y - foot.height - root.padding
            contentHeight: content.height
            interactive: contentHeight > height + 1
            clip: interactive
            Item { id: content; x: 8; width: parent.width - 16; height: childrenRect.height }
        }
        Item {
            id: foot
            x: root.padding
            width: parent.width - 2 * x
            height: buttons.children.length > 0 ? buttons.height + 40 : 0
            anchors { bottom: parent.bottom; bottomMargin: root.padding }
            Grid {
                id: buttons
                width: parent.width
                anchors.bottom: parent.bottom
                columns: root.stacked ? 1 : Math.max(1, children.length)
                spacing: 24
                // Equal widths, whatever the captions are.
                readonly property real cell: (width - (columns - 1) * spacing) / columns
                onCellChanged: fit()
                onChildrenChanged: fit()
                Component.onCompleted: fit()
                function fit() {
                    for (let i = 0; i < children.length; ++i) {
                        children[i].width = cell
                        children[i].height = 96
                    }
                }
            }
        }
        Loader {
            active: root.cross
            anchors { right: parent.right; top: parent.top; margins: 12 }
            sourceComponent: IconButton { objectName: "Button_Cancel"; icon: "close"; plain: true; onClicked: root.closed() }
        }
        ParallelAnimation {
            running: true
            NumberAnimation { target: frame; property: "scale"; from: 0.96; to: 1; duration: 200; easing.type: Easing.OutCubic }
            NumberAnimation { targets: [frame, dim]; property: "opacity"; from: 0; to: 1; duration: 200; easing.type: Easing.OutCubic }
        }
    }
}
