import QtQuick
import Stone

MineShareLogQrBase {
    anchors.fill: parent
    DialogFrame {
        contentWidth: 640
        UIRawImage { objectName: "RawImage"; width: 512; height: 512; icon: "" }
        Label { y: 528; width: 512; horizontalAlignment: Text.AlignHCenter; text: "客户扫码即可打开分享"; size: 24; color: Theme.text3 }
        buttons: [
            UIButton { objectName: "Close"; text: "关闭" },
            UIButton { objectName: "Save"; text: "保存"; kind: "main" }
        ]
    }
}
