import QtQuick
import Stone

MineCloudCapacityBase {
    anchors.fill: parent
    component Plan: UIButton { width: parent.width; height: 96 }
    DialogFrame {
        objectName: "Frame"
        title: "云空间扩容"
        Column {
            width: parent.width
            spacing: 16
            Plan { objectName: "Item1"; text: "增加 1 GB" }
            Plan { objectName: "Item2"; text: "增加 5 GB" }
            Plan { objectName: "Item3"; text: "增加 10 GB" }
            Plan { objectName: "Item4"; text: "增加 50 GB" }
        }
        buttons: UIButton { objectName: "ReturnBtn"; text: "取消" }
    }
    DialogFrame {
        objectName: "Message"
        visible: false
        title: "云空间扩容"
        Label { width: parent.width; text: "扩容由客服办理，请在“我的 - 在线客服”中联系我们。"; wrapMode: Text.Wrap }
        buttons: UIButton { objectName: "Close"; text: "知道了"; kind: "main" }
    }
}
