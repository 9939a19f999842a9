import QtQuick
import Stone

LoginPasswordBase {
    anchors.fill: parent
    LoginFrame {
        id: frame
        title: "密码登录"; hint: "使用手机号和密码登录"
        secretIcon: "lock"; secretHint: "密码"; secret.masked: true
        tailWidth: 88
        other: "验证码登录"; otherIcon: "sms"

        EyeButton { objectName: "FormatBtn"; fields: [frame.secret] }
        foot: UIButton { objectName: "ClearBtn"; kind: "quiet"; icon: "help_outline"; text: "重看新手引导" }
    }
}
