import QtQuick
import Stone

TipsBoxFrame {
    extra: UIInput { objectName: "InputField_Message"; width: parent.width; Component.onCompleted: field.accepted.connect(confirm.Click) }
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { id: confirm; objectName: "Button_InputConfirm"; text: "确定"; kind: "main" }
    ]
}
