import QtQuick
import Stone

TipsBoxFrame {
    title: "删除产品"
    message: "所选产品将从本机和云空间中删除，无法恢复。"
    cross: true
    buttons: [
        UIButton { objectName: "Button_Confirm"; text: "取消" },
        UIButton { objectName: "Button_UnConfirm"; text: "删除"; kind: "main" }
    ]
}
