import QtQuick
import Stone

LoginVerifyBase {
    anchors.fill: parent
    LoginFrame {
        title: "验证码登录"; hint: "使用手机号和短信验证码登录"
        secretIcon: "sms"; secretHint: "短信验证码"; secretCharacters: "0-9"
        tailWidth: 250
        other: "密码登录"; otherIcon: "lock"

        CodeButton { objectName: "GetBtn" }
    }
}
