import QtQuick
import Stone

TipsBoxFrame {
    extra: UIInput { objectName: "InputField_Message"; width: parent.width; Component.onCompleted: field.accepted.connect(confirm.Click) }
    buttons: [
        UIButton { id: confirm; objectName: "Button_InputConfirm"; text: "保存"; kind: "main" }
    ]
}
