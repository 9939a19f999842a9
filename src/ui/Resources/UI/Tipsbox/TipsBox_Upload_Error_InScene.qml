import QtQuick
import Stone

TipsBoxFrame {
    title: "上传失败"
    message: "产品已保存在本机，但没有上传到云空间，请检查网络后再试。"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_Confirm"; text: "重新上传"; kind: "main" }
    ]
}
