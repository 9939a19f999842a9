import QtQuick
import Qt.labs.folderlistmodel
import Stone

// Lets the user pick pictures from the folders of a device that has no album of its own. `album` gets the chosen files.
DialogFrame {
    id: root
    property QtObject album
    property url folder
    property int most: 1
    property var chosen: []

    title: most > 1 ? "选择图片（最多" + most + "张）" : "选择图片"
    contentWidth: 1600
    onClosed: album.finish([])

    function choose(path) {
        if (chosen.includes(path)) chosen = chosen.filter(other => other !== path)
        else if (most === 1) chosen = [path]
        else if (chosen.length < most) chosen = chosen.concat(path)
    }

    Item {
        width: parent.width
        height: 536

        IconButton {
            id: up
            objectName: "Button_Up"
            icon: "arrow_upward"; onCard: true
            interactable: files.parentFolder.toString() !== ""
            onClicked: files.folder = files.parentFolder
        }
        Label {
            anchors { left: up.right; leftMargin: 24; right: parent.right; verticalCenter: up.verticalCenter }
            text: decodeURIComponent(files.folder.toString().replace("file://", ""))
            size: 28; color: Theme.text2; elide: Text.ElideLeft
        }
        GridView {
            id: grid
            objectName: "Pictures"
            anchors { fill: parent; topMargin: 112; rightMargin: -24 }
            cellWidth: 296; cellHeight: 276
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: FolderListModel {
                id: files
                folder: root.folder
                nameFilters: ["*.png", "*.jpg", "*.jpeg", "*.webp"]
                caseSensitive: false
                showDirsFirst: true
            }
            delegate: UIButtonBase {
                id: cell
                readonly property bool on: root.chosen.includes(filePath)
                objectName: fileName
                width: 272; height: 252
                onClicked: fileIsDir ? files.folder = fileUrl : root.choose(filePath)

                Picture {
                    width: 272; height: 204
                    radius: Theme.radiusSmall
                    source: fileIsDir ? "" : filePath
                    icon: fileIsDir ? "folder" : "image"
                    opacity: cell.pressed ? 0.8 : 1
                }
                Rectangle {
                    visible: cell.on
                    width: 272; height: 204
                    radius: Theme.radiusSmall
                    color: "transparent"
                    border { width: 6; color: Theme.teal }
                    Rectangle {
                        anchors { right: parent.right; top: parent.top; margins: 14 }
                        width: 44; height: 44; radius: 22
                        color: Theme.teal
                        Icon { anchors.centerIn: parent; name: "check"; size: 32; color: "white" }
                    }
                }
                Label { y: 210; width: parent.width; text: fileName; size: 24; color: Theme.text2; elide: Text.ElideMiddle }
            }
        }
        EmptyPage {
            visible: files.status === FolderListModel.Ready && files.count === 0
            anchors.centerIn: grid
            icon: "image"; text: "这里没有图片"
        }
    }
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消"; onClicked: root.album.finish([]) },
        UIButton {
            objectName: "Button_Confirm"
            kind: "main"
            text: root.most > 1 && root.chosen.length > 0 ? "确定（" + root.chosen.length + "）" : "确定"
            interactable: root.chosen.length > 0
            onClicked: root.album.finish(root.chosen)
        }
    ]
}
