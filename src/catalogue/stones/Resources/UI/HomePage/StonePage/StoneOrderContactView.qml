import QtQuick
import Stone

StoneOrderContactBase {
    anchors.fill: parent
    CodeDialog { title: "扫码咨询山水画" }
}
