import QtQuick
import Stone

EmailBindBase {
    anchors.fill: parent
    DialogFrame {
        objectName: "Frame"
        title: "绑定邮箱"
        Column {
            width: parent.width
            spacing: 24
            Label { width: parent.width; wrapMode: Text.Wrap; text: "CAD 图纸会发送到这个邮箱"; color: Theme.text2 }
            UIInput { objectName: "InputField"; width: parent.width; onCard: true; placeholder: "邮箱地址"; inputMethodHints: Qt.ImhEmailCharactersOnly }
        }
        buttons: [
            UIButton { objectName: "Button_Cancel"; text: "取消" },
            UIButton { objectName: "Button_Entrue"; kind: "main"; text: "确定" }
        ]
    }
}
