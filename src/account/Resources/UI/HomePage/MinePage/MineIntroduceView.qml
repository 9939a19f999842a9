import QtQuick
import Stone

MineIntroduceBase {
    anchors.fill: parent
    WebFrame {}
}
