import QtQuick
import Stone

ItemShareSceneBase {
    id: root
    property bool selected: false
    implicitWidth: 470; implicitHeight: 512
    width: implicitWidth; height: implicitHeight

    Card { anchors.fill: parent }
    UIButtonBase {
        width: parent.width; height: 352
        opacity: pressed ? 0.8 : 1
        onClicked: root.Open()
        Picture { objectName: "RawImage"; anchors.fill: parent; radius: Theme.radius; squareFoot: true; icon: "view_in_ar" }
    }
    Label { objectName: "Name"; x: 24; y: 388; width: 270; size: 28; bold: true }
    Label { objectName: "AddTime"; x: 24; y: 434; size: 24; color: Theme.text2 }
    IconButton { objectName: "ShareBtn"; x: 286; y: 388; icon: "share"; plain: true; onClicked: root.Share() }
    IconButton { objectName: "DeleteBtn"; x: 376; y: 388; icon: "delete_outline"; plain: true; onClicked: root.Delete() }
    Loader {
        active: root.selected
        anchors.fill: parent
        sourceComponent: Rectangle { color: "transparent"; radius: Theme.radius; border { width: 4; color: Theme.teal } }
    }
    TickBox {
        objectName: "Toggle_Select"
        x: 20; y: 20
        touchMargin: 44
        checked: root.selected
        onClicked: { root.selected = checked; root.Tick(checked) }
    }
}
