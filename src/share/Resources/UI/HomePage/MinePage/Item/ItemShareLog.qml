import QtQuick
import Stone

ItemShareLogBase {
    id: root
    property int way: 0      // 1: timeline, 2: chat, 3: poster; others have no icon
    property bool tall: false
    readonly property var mark: [["", ""], ["camera", "朋友圈"], ["forum", "微信好友"], ["image", "海报"]][way] ?? ["", ""]
    readonly property int head: tall ? 366 : 303
    implicitWidth: 650; implicitHeight: head + 104
    width: implicitWidth; height: implicitHeight

    Card { anchors.fill: parent }
    UIRawImage { objectName: "RawImage"; width: 404 + Theme.radius; height: root.head; radius: Theme.radius; squareFoot: true; icon: "view_in_ar" }
    UIButtonBase {
        objectName: "QrImage"
        x: 404; width: 246; height: root.head
        opacity: pressed ? 0.6 : 1
        onClicked: root.OpenQr()
        Rectangle { width: parent.width; height: parent.height; radius: Theme.radius; color: Theme.card }
        Rectangle { width: Theme.radius; height: parent.height; color: Theme.card }
        UIRawImage { objectName: "Code"; x: 28; y: 20; width: 190; height: 190; icon: ""; color: "transparent" }
        Row {
            visible: root.mark[0] !== ""
            x: (parent.width - width) / 2; y: 214
            spacing: 8
            Icon { name: root.mark[0]; size: 32; height: 38 }
            Label { height: 38; text: root.mark[1]; size: 24 }
        }
        Label { objectName: "Views"; y: root.mark[0] === "" ? 218 : 254; width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 24; color: Theme.text2 }
    }
    Label { objectName: "Name"; x: 24; y: root.head + 14; width: 530; size: 28; bold: true }
    Label { objectName: "AddTime"; x: 24; y: root.head + 56; size: 24; color: Theme.text2 }
    IconButton { objectName: "DeleteBtn"; x: 556; y: root.head + 8; icon: "delete_outline"; plain: true; onClicked: root.Delete() }
}
