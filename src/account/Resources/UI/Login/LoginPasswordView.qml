import QtQuick
import Stone

LoginPasswordBase {
    anchors.fill: parent
    LoginFrame {
        id: frame
        title: "密码登录"; hint: "使用手机号和密码登录"
        secretIcon: "lock"; secretHint: "密码"; secretMasked: true
        tailWidth: 88
        other: "验证码登录"; otherIcon: "sms"

        UIButtonBase {
            objectName: "FormatBtn"
            width: 88; height: 88
            Icon { anchors.centerIn: parent; name: frame.secretMasked ? "visibility_off" : "visibility"; size: 40; color: Theme.text2 }
        }
        foot: UIButton { objectName: "ClearBtn"; kind: "quiet"; icon: "help_outline"; text: "重看新手引导" }
    }
}
