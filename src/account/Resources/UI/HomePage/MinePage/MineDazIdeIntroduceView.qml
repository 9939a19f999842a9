import QtQuick
import Stone

MineDazIdeIntroduceBase {
    anchors.fill: parent
    WebFrame {}
}
