import QtQuick
import Stone

VrGuideBase {
    anchors.fill: parent
    DialogFrame {
        objectName: "Bg"
        title: "四处看看"
        Column {
            width: parent.width
            spacing: 32
            GuideLine { icon: "swipe"; title: "单指滑动"; hint: "转动场景，看看四周" }
            GuideLine { icon: "pinch"; title: "双指缩放"; hint: "走近一点，或退后看全景" }
        }
        buttons: UIButton { objectName: "Button"; kind: "main"; text: "知道了" }
    }
}
