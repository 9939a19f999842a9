import QtQuick
import Stone

// The card of every message box. Buttons stand side by side, the safe one left, the main one right; `stacked` puts them
// one under the other. `cross` shows the cancel cross in the corner.
TipsBoxBase {
    id: root
    property string title
    property string message
    property bool cross: false
    property bool stacked: false
    property alias buttons: buttons.data
    property alias extra: extra.data
    anchors.fill: parent

    Rectangle {
        id: dim
        anchors.fill: parent
        color: Theme.dim
        // Nothing below a box can be pressed.
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        id: content
        objectName: "Content"
        anchors.centerIn: parent
        width: 896
        height: Math.min(column.height + 128, root.height - 80)
        radius: Theme.radiusDialog
        color: Theme.card

        Column {
            id: column
            x: 64; y: 64
            width: parent.width - 128
            spacing: 0

            Label {
                objectName: "Text_Title"
                text: root.title
                visible: text !== ""
                width: parent.width - (root.cross ? 72 : 0)
                size: 44; bold: true
                wrapMode: Text.Wrap; maximumLineCount: 2
            }
            Item { width: 1; height: 12; visible: message.text !== "" && root.title !== "" }
            Flickable {
                width: parent.width
                height: Math.min(message.implicitHeight, 480)
                contentHeight: message.implicitHeight
                interactive: contentHeight > height
                clip: interactive
                visible: message.text !== ""
                Label {
                    id: message
                    objectName: "Text_Message"
                    text: root.message

                    width: parent.width
                    color: Theme.text2
                    lineHeight: 52
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                }
            }
            Item { id: extra; width: parent.width; height: childrenRect.height; visible: children.length > 0 }
            Item { width: 1; height: 40 }
            Grid {
                id: buttons
                width: parent.width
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
            sourceComponent: UIButton { objectName: "Button_Cancel"; kind: "quiet"; icon: "close"; width: 88 }
        }
        ParallelAnimation {
            running: true
            NumberAnimation { target: content; property: "scale"; from: 0.96; to: 1; duration: 200; easing.type: Easing.OutCubic }
            NumberAnimation { targets: [content, dim]; property: "opacity"; from: 0; to: 1; duration: 200; easing.type: Easing.OutCubic }
        }
    }
}
