import QtQuick
import Stone

TipsBoxFrame {
    extra: UIInput { objectName: "InputField_Message"; width: parent.width; }
    buttons: [
        UIButton { objectName: "Button_InputConfirm"; text: "保存"; kind: "main" }
    ]
}
