import QtQuick
import Stone

// Covers the launch page until the user has agreed.
Item {
    anchors.fill: parent

    Item {
        objectName: "privacyTrans"
        anchors.fill: parent
        visible: false
        Item {
            objectName: "Privacy"
            anchors.fill: parent
            Rectangle { anchors.fill: parent; color: Theme.dim }
            Rectangle {
                objectName: "Bg"
                anchors.centerIn: parent
                width: 1120
                height: 48 + text.y + text.height + 336
                radius: Theme.radiusDialog
                color: Theme.card
                Shadow { depth: "dialog" }
                Label { x: 64; y: 56; text: "欢迎使用石间"; size: 44; bold: true }
                Label {
                    id: text
                    x: 64; y: 144
                    width: parent.width - 128
                    wrapMode: Text.Wrap
                    color: Theme.text2
                    lineHeight: 52
                    text: "为了下载石材与场景、保存您的设计，我们需要联网，并读取设备型号和设备标识。登录和查找附近的供应商时会用到您的位置，您可以不允许。我们还会收集使用记录和崩溃报告，用来改进应用。相册和相机只在您添加产品或保存图片时使用。\n\n请先阅读《用户协议》和《隐私政策》，同意后即可开始。"
                }
                Row {
                    x: 64 - 40
                    y: text.y + text.height + 8
                    UIButton { objectName: "userAgreementBtn"; kind: "quiet"; text: "《用户协议》" }
                    UIButton { objectName: "privacyPolicyBtn"; kind: "quiet"; text: "《隐私政策》" }
                }
                TickBox {
                    objectName: "Button_Read1"
                    x: 64
                    y: text.y + text.height + 122
                    text: "已阅读并同意《用户协议》和《隐私政策》"
                }
                Row {
                    x: 64
                    anchors { bottom: parent.bottom; bottomMargin: 64 }
                    spacing: 24
                    UIButton { objectName: "disagreeBtn"; width: 484; height: 96; text: "不同意" }
                    UIButton { objectName: "Button_Agree"; width: 484; height: 96; kind: "main"; text: "同意并继续" }
                }
            }
        }
    }
    DialogFrame {
        objectName: "bg2ground"
        visible: false
        title: "需要您的同意"
        Column {
            width: parent.width
            spacing: 8
            Label {
                width: parent.width
                wrapMode: Text.Wrap
                color: Theme.text2
                lineHeight: 52
                text: "不同意《用户协议》和《隐私政策》，我们就无法提供石材目录和场景下载。您可以再看一看，或退出应用。"
            }
            Row {
                x: -40
                UIButton { objectName: "useBtn"; kind: "quiet"; text: "《用户协议》" }
                UIButton { objectName: "privacyBtn"; kind: "quiet"; text: "《隐私政策》" }
            }
        }
        buttons: [
            UIButton { objectName: "noAgreen"; text: "退出应用" },
            UIButton { objectName: "agreenBtn"; text: "同意并继续"; kind: "main" }
        ]
    }
    Rectangle {
        objectName: "tip"
        anchors.fill: parent
        visible: false
        color: Theme.card
        MouseArea { anchors.fill: parent }
        Label { objectName: "Title"; anchors.horizontalCenter: parent.horizontalCenter; y: 24; height: 88; size: 34; bold: true }
        WebPage { objectName: "webWiew"; y: 136; width: parent.width; height: parent.height - y }
        Spinner { objectName: "loading"; anchors.centerIn: parent; size: 88 }
        IconButton { objectName: "urlBtn"; icon: "close"; x: parent.width - width - 24; y: 24 }
    }
}
