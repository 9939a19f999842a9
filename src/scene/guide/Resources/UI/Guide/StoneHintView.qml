import QtQuick
import Stone

StoneHintBase {
    anchors.fill: parent
    GuideMask {
        objectName: "GuideMask"
        anchors.fill: parent
        GuideStep {
            step: 1; skips: false; target: "StonePageView/ScrollView/Viewport/Content/Landscape/LandscapeGrid/0/Thumb"
            title: "认识一块石材"; hint: "点一下图片，看它的介绍"
            Item {
                width: parent.width; height: 112
                UIButton { objectName: "Know"; y: 24; width: parent.width; text: "知道了" }
            }
        }
    }
}
