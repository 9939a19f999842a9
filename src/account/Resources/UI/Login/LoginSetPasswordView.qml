import QtQuick
import Stone

LoginSetPasswordBase {
    anchors.fill: parent

    component Secret: UIInput { width: parent.width; onCard: true; icon: "lock"; masked: true; maximumLength: 15 }

    DialogFrame {
        title: "设置密码"
        Column {
            width: parent.width
            spacing: 24
            Label { text: "4 到 15 位字母、数字或下划线"; size: 28; color: Theme.text2 }
            Secret {
                id: first
                objectName: "Password"
                placeholder: "密码"
                Component.onCompleted: field.accepted.connect(() => again.SetFocused(true))
            }
            Secret {
                id: again
                objectName: "Again"
                placeholder: "再输入一次"
                Component.onCompleted: field.accepted.connect(submit.Click)
                tail: EyeButton { objectName: "FormatBtn"; fields: [again, first] }
            }
            Label { objectName: "TipText"; width: parent.width; height: 44; size: 26; color: Theme.red }
        }
        buttons: [
            UIButton { objectName: "CloseBtn"; text: "取消" },
            UIButton { id: submit; objectName: "Submit"; text: "确定"; kind: "main" }
        ]
    }
    MouseArea { objectName: "DisableMask"; anchors.fill: parent; visible: false }
}
