import QtQuick
import Stone

LoginVerifyBase {
    anchors.fill: parent
    LoginFrame {
        title: "验证码登录"; hint: "使用手机号和短信验证码登录"
        secretIcon: "sms"; secretHint: "短信验证码"; secretCharacters: "0-9"
        tailWidth: 250
        other: "密码登录"; otherIcon: "lock"

        Rectangle { y: 22; width: 2; height: 44; color: Theme.line }
        UIButtonBase {
            id: get
            objectName: "GetBtn"
            width: parent.width; height: 88
            Label {
                objectName: "Text"
                anchors.centerIn: parent
                text: "获取验证码"
                size: get.interactable ? 30 : 26
                color: !get.interactable || get.pressed ? Theme.text2 : Theme.text
            }
        }
    }
}
