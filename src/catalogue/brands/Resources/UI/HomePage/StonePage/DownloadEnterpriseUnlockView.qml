import QtQuick
import Stone

DownloadEnterpriseUnlockBase {
    id: root
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.dim
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        anchors.centerIn: parent
        width: 960; height: 576
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        AdaptMobileKeyBoard {}

        UIRawImage { objectName: "Image"; width: 336 + Theme.radiusDialog; height: parent.height; radius: Theme.radiusDialog; icon: "storefront" }
        Rectangle { x: 336; width: 2 * Theme.radiusDialog; height: parent.height; color: Theme.card }
        Item {
            objectName: "Frame"
            x: 392; width: 512; height: parent.height
            Icon { y: 66; name: "lock"; size: 44 }
            Label { x: 60; y: 56; text: "请输入密码"; size: 44; bold: true }
            Label {
                objectName: "Text"
                y: 128; width: parent.width; height: 120
                size: 28; color: Theme.text2
                wrapMode: Text.Wrap; maximumLineCount: 3
            }
            UIInput {
                objectName: "InputField"
                y: 260; width: parent.width
                icon: "lock"; placeholder: "密码"; masked: true
                Component.onCompleted: field.accepted.connect(root.Submit)
            }
            UIButton { objectName: "Cancel"; y: 432; width: 244; height: 96; text: "取消" }
            UIButton { objectName: "Submit"; x: 268; y: 432; width: 244; height: 96; kind: "main"; text: "确定" }
        }
    }
}
