import QtQuick
import Stone

WaveGuideProcessBase {
    id: root
    anchors.fill: parent
    SchemeBench { editor: root }
}
