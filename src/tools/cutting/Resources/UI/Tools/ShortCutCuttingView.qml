import QtQuick
import Stone

ShortCutCuttingBase {
    anchors.fill: parent
    ToolBench {}
    CuttingPage { objectName: "Cutting" }
}
