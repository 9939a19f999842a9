import QtQuick
import Stone

TipsBoxFrame {
    title: "注册成功"
    message: "欢迎使用，现在可以下载场景并开始设计。"
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
