import QtQuick
import Stone

TipsBoxFrame {
    extra: UIInput { objectName: "InputField_Message"; width: parent.width; }
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_InputConfirm"; text: "确定"; kind: "main" }
    ]
}
