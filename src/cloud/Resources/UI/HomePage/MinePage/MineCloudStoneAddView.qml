import QtQuick
import Stone

// The form that describes the photos covers this page.
MineCloudStoneAddBase { anchors.fill: parent }
