import QtQuick
import Stone

TipsBoxFrame {
    title: "上传成功"
    message: "产品已保存到云空间，换一台设备登录后也能使用。"
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
