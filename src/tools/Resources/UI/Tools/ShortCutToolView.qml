import QtQuick
import Stone

ShortCutToolBase {
    anchors.fill: parent
    ToolBench {}
}
