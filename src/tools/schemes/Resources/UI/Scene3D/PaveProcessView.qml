import QtQuick
import Stone

PaveProcessBase {
    id: root
    anchors.fill: parent
    SchemeBench { editor: root }
}
