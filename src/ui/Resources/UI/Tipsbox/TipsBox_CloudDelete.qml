import QtQuick
import Stone

TipsBoxFrame {
    title: "删除产品"
    message: "产品将从本机和云空间中删除，无法恢复。"
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消" },
        UIButton { objectName: "Button_Confirm"; text: "删除"; kind: "main" }
    ]
}
