import QtQuick
import Stone

TipsBoxFrame {
    title: "上传成功"
    message: "可在场景右侧材质库“我的产品”中查看，并应用到场景中。"
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "确定"; kind: "main" }
    ]
}
