import QtQuick
import Stone

// The frame of the sign-in pages: a stone at the left, the form at the right. Items between the braces are put at the
// right end of the second field; `tailWidth` is their width.
Item {
    id: root
    property string title
    property string hint
    property string secretIcon
    property string secretHint
    property string secretCharacters
    property alias secret: secret
    property int tailWidth: 0
    property string other
    property string otherIcon
    default property alias tail: tail.data
    property alias foot: foot.data

    anchors.fill: parent

    Rectangle {
        id: dim
        anchors.fill: parent
        color: Theme.dim
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        id: frame
        anchors.centerIn: parent
        width: 1248; height: 880
        radius: Theme.radiusDialog
        color: Theme.card
        Shadow { depth: "dialog" }
        AdaptMobileKeyBoard {}

        Picture { width: 480 + Theme.radiusDialog; height: parent.height; radius: Theme.radiusDialog; source: ":/Login/zhuqing.jpg" }
        Rectangle { x: 480; width: 2 * Theme.radiusDialog; height: parent.height; color: Theme.card }

        Label { x: 552; y: 66; text: root.title; size: 44; bold: true }
        Label { x: 552; y: 136; text: root.hint; size: 28; color: Theme.text2; visible: !scene.visible && !stone.visible }
        Label { id: scene; objectName: "Message1"; x: 552; y: 136; text: "登录后可下载场景，保存并分享设计"; size: 28; color: Theme.text2; visible: false }
        Label { id: stone; objectName: "Message2"; x: 552; y: 136; text: "登录后可查看石材详情，收藏喜欢的品种"; size: 28; color: Theme.text2; visible: false }

        Item {
            objectName: "Frame"
            x: 552; width: 624; height: parent.height
            Item {
                objectName: "Phone"
                y: 208; width: parent.width; height: 88
                UIInput {
                    objectName: "InputField"
                    width: parent.width
                    icon: "phone_iphone"; placeholder: "手机号"
                    characters: "0-9"; maximumLength: 20
                    Component.onCompleted: field.accepted.connect(() => secret.SetFocused(true))
                }
            }
            Item {
                objectName: "Verify"
                y: 320; width: parent.width; height: 88
                UIInput {
                    id: secret
                    objectName: "InputField"
                    width: parent.width
                    icon: root.secretIcon; placeholder: root.secretHint
                    characters: root.secretCharacters; maximumLength: 32
                    tail: Item { width: root.tailWidth; height: 1 }
                    Component.onCompleted: field.accepted.connect(submit.Click)
                }
                Item { id: tail; x: parent.width - root.tailWidth; width: root.tailWidth; height: 88 }
            }
            Icon { visible: tip.text !== ""; y: 408 + (84 - 30) / 2; name: "error_outline"; size: 30; color: Theme.red }
            Label {
                id: tip
                objectName: "TipText"
                x: 42; y: 408
                width: parent.width - x; height: 84
                size: 26; color: Theme.red
                wrapMode: Text.Wrap; maximumLineCount: 2
            }
            UIButton { id: submit; objectName: "Submit"; y: 492; width: parent.width; height: 96; kind: "main"; text: "登录" }
            Item {
                objectName: "Image"
                y: 626; width: parent.width; height: 44
                TickBox { id: read; objectName: "Button_Read1"; text: "已阅读并同意" }
                LoginLink { id: agreement; objectName: "Button_UserAgreement"; x: read.width; text: "《用户协议》" }
                LoginLink { objectName: "Button_PrivacyPolicy"; x: agreement.x + agreement.width; text: "《隐私政策》" }
            }
            Rectangle { y: 715; width: parent.width; height: Theme.hairline; color: Theme.line }
        }
        Row {
            id: foot
            x: 552 + (624 - width) / 2; y: 748
            UIButton { objectName: "PassBtn"; kind: "quiet"; icon: root.otherIcon; text: root.other }
        }
        MouseArea { objectName: "DisableMask"; anchors.fill: parent; visible: false }
        IconButton { objectName: "CloseBtn"; x: parent.width - width - 20; y: 20; icon: "close"; plain: true }
    }

    ParallelAnimation {
        running: true
        NumberAnimation { target: frame; property: "scale"; from: 0.96; to: 1; duration: 200; easing.type: Easing.OutCubic }
        NumberAnimation { targets: [frame, dim]; property: "opacity"; from: 0; to: 1; duration: 200; easing.type: Easing.OutCubic }
    }
}
