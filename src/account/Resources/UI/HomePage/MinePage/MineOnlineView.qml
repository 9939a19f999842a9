import QtQuick
import Stone

MineOnlineBase {
    anchors.fill: parent

    MineFrame {
        id: frame
        title: "在线客服"
        Card {
            id: card
            x: Theme.margin; y: 32
            width: 1328; height: Theme.wide ? frame.height - 64 : Math.max(872, frame.height - 320)
            Picture { width: 560 + Theme.radius; height: parent.height; radius: Theme.radius; source: ":/Mine/service.jpg" }
            Rectangle { x: 560; width: 2 * Theme.radius; height: parent.height; color: Theme.card }
            Column {
                x: 560 + (768 - width) / 2; y: (parent.height - height) / 2
                width: 640
                spacing: Theme.wide ? 16 : 24
                UIRawImage {
                    objectName: "QRcode"
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: Theme.wide ? 320 : 414; height: width
                    icon: "qr_code_2"
                }
                Label { width: parent.width; height: Theme.wide ? 64 : 130; horizontalAlignment: Text.AlignHCenter; text: "扫码添加售后客服"; color: Theme.text2 }
                UIButton { objectName: "OnlineBtn"; width: parent.width; height: 96; kind: "main"; icon: "headset_mic"; text: "在线咨询" }
                UIButton { objectName: "TutorialsBtn"; width: parent.width; height: 96; icon: "menu_book"; text: "使用教程" }
            }
        }
    }
    Rectangle {
        objectName: "Editor"
        x: frame.x
        width: frame.width; height: frame.height
        visible: false
        color: Theme.card
        MouseArea { anchors.fill: parent }
        IconButton { objectName: "Back"; x: 24; y: 8; icon: "arrow_back"; plain: true }
        Label { x: 120; y: 27; text: "在线客服"; size: 34; bold: true }
        Rectangle { y: 102; width: parent.width; height: Theme.hairline; color: Theme.line }
        WebPage { objectName: "WebView"; y: 104; width: parent.width; height: parent.height - y }
        Spinner { objectName: "Loading"; anchors.centerIn: parent; size: 88; visible: false }
    }
}
