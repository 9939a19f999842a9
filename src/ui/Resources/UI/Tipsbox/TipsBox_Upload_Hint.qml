import QtQuick
import Stone

TipsBoxFrame {
    title: "添加我的产品"
    message: "选择石材照片并填写尺寸，就能在场景中铺贴自己的产品。"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_Confirm"; text: "去添加"; kind: "main" }
    ]
}
