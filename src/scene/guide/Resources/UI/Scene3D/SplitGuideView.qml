import QtQuick
import Stone

SplitGuideBase {
    anchors.fill: parent
    DialogFrame {
        objectName: "Frame"
        title: "拆分"
        Column {
            width: parent.width
            spacing: 32
            GuideLine { icon: "call_split"; title: "一组墙面或柱子分开铺"; hint: "拆分后，每一块都可以换成不同的石材" }
            GuideLine { icon: "call_merge"; title: "点“合并”回到一组"; hint: "之后铺的石材又会铺满整组" }
        }
        buttons: [
            UIButton { objectName: "NoTipsBtn"; text: "不再提示" },
            UIButton { objectName: "EntrueBtn"; kind: "main"; text: "知道了" }
        ]
    }
}
