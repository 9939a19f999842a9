import QtQuick
import Stone

CropFrameBase {
    id: root
    property size pixels: Qt.size(1, 1)
    property int quarters: 0
    anchors.fill: parent
    onOpened: (size) => {
        pixels = size
        quarters = 0
        place(Qt.rect(0, 0, 1, 1))
    }
    // The framed part of the picture, as fractions of its sides.
    function part() { return Qt.rect(frame.x / board.width, frame.y / board.height, frame.width / board.width, frame.height / board.height) }
    function place(part) {
        frame.x = part.x * board.width
        frame.y = part.y * board.height
        frame.width = part.width * board.width
        frame.height = part.height * board.height
    }

    Rectangle { anchors.fill: parent; color: Theme.graphite; MouseArea { anchors.fill: parent; onWheel: {} } }
    Item {
        id: board
        readonly property bool lying: root.quarters % 2 === 1
        readonly property real across: lying ? root.pixels.height : root.pixels.width
        readonly property real down: lying ? root.pixels.width : root.pixels.height
        readonly property real fit: Math.min((root.width - 240) / across, (root.height - 288) / down)
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -64 }
        width: across * fit; height: down * fit
        // Keeps the same part framed when the window changes its size.
        property size last: Qt.size(1, 1)
        onWidthChanged: {
            if (width <= 0) return
            frame.x *= width / last.width
            frame.width *= width / last.width
            last.width = width
        }
        onHeightChanged: {
            if (height <= 0) return
            frame.y *= height / last.height
            frame.height *= height / last.height
            last.height = height
        }
    }
    Picture {
        objectName: "Picture"
        anchors.centerIn: board
        width: board.lying ? board.height : board.width; height: board.lying ? board.width : board.height
        rotation: 90 * root.quarters
    }
    Item {
        x: board.x; y: board.y; width: board.width; height: board.height
        CutAway { anchors.fill: parent; kept: Qt.rect(frame.x, frame.y, frame.width, frame.height); color: Theme.dim }
        Item {
            id: frame
            objectName: "Frame"
            Rectangle { anchors { fill: parent; margins: -3 } color: "transparent"; border { width: 6; color: Theme.teal } }
            Rectangle { anchors { fill: parent; margins: 3 } color: "transparent"; border { width: 2; color: "white" } }
            DragInside {}
            Repeater {
                model: 4
                Grip {
                    readonly property bool east: index % 2 === 1
                    readonly property bool low: index > 1
                    objectName: "Corner" + index
                    x: (east ? frame.width : 0) - 44; y: (low ? frame.height : 0) - 44
                    width: 88; height: 88
                    onPulled: (way, before) => {  // another finger may hold the opposite corner
                        const least = 88, right = frame.x + frame.width, bottom = frame.y + frame.height
                        if (!east) frame.x = Math.max(0, Math.min(before.x + way.x, right - least))
                        if (!low) frame.y = Math.max(0, Math.min(before.y + way.y, bottom - least))
                        frame.width = (east ? Math.max(frame.x + least, Math.min(before.right + way.x, board.width)) : right) - frame.x
                        frame.height = (low ? Math.max(frame.y + least, Math.min(before.bottom + way.y, board.height)) : bottom) - frame.y
                    }
                    Rectangle { anchors.centerIn: parent; width: 32; height: 32; radius: 16; color: "white"; border { width: 4; color: Theme.teal } }
                }
            }
        }
    }
    ToolFoot {
        leave: UIButton { objectName: "Button_Cancel"; text: "取消"; onClicked: root.Leave() }
        UIButton {
            objectName: "Btn_Rotate"
            icon: "rotate_right"; text: "旋转"
            onClicked: {
                const last = root.part()
                root.quarters = (root.quarters + 1) % 4
                root.place(Qt.rect(1 - last.y - last.height, last.x, last.height, last.width))
            }
        }
        UIButton { objectName: "Button_Confirm"; text: "确定"; onClicked: root.Take(root.part(), root.quarters) }
    }
}
