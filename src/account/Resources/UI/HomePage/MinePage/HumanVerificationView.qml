import QtQuick
import Stone

HumanVerificationBase {
    anchors.fill: parent
    DialogFrame {
        objectName: "Frame"
        title: "请输入图中的字符"
        Item {
            width: parent.width; height: 150 + 24 + 88 + 84
            Picture { objectName: "CaptchaImage"; width: 360; height: 150; radius: Theme.radius; fit: PictureBase.Contain; icon: "image"; outlined: true }
            UIButton { objectName: "RestBtn"; x: 360 + 24; y: 31; icon: "refresh"; kind: "quiet"; text: "换一张" }
            UIInput {
                objectName: "InputEnterCaptcha"
                y: 174; width: parent.width
                placeholder: "图中的字符"; maximumLength: 12
                Component.onCompleted: field.accepted.connect(confirm.Click)
            }
            Icon { visible: tip.text !== ""; y: 289; name: "error_outline"; size: 30; color: Theme.red }
            Label {
                id: tip
                objectName: "Text"
                x: 42; y: 262
                width: parent.width - x; height: 84
                size: 26; color: Theme.red
                wrapMode: Text.Wrap; maximumLineCount: 2
            }
        }
        buttons: [
            UIButton { objectName: "CancelBtn"; text: "取消" },
            UIButton { id: confirm; objectName: "ConfirmBtn"; text: "确定"; kind: "main" }
        ]
    }
}
