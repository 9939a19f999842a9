import QtQuick
import Stone

// Sets a new password, which needs a code that is sent to the account's phone.
DialogFrame {
    component Secret: UIInput { width: parent.width; onCard: true; icon: "lock"; masked: true; maximumLength: 32 }

    objectName: "PassWordEditor"
    visible: false
    title: "修改密码"; cross: true
    onClosed: visible = false
    Column {
        width: parent.width
        spacing: 24
        UIInput { objectName: "Phone"; width: parent.width; onCard: true; icon: "phone_iphone"; placeholder: "手机号"; characters: "0-9"; maximumLength: 20 }
        UIInput {
            objectName: "Code"
            width: parent.width; onCard: true
            icon: "sms"; placeholder: "短信验证码"; characters: "0-9"; maximumLength: 8
            tail: CodeButton { objectName: "Requst" }
        }
        Secret { id: first; objectName: "Pass1"; placeholder: "新密码" }
        Secret {
            id: again
            objectName: "Pass2"
            placeholder: "再输入一次"
            tail: EyeButton { objectName: "FormatBtn"; fields: [again, first] }
        }
    }
    buttons: UIButton { objectName: "Submit"; text: "确定"; kind: "main" }
}
