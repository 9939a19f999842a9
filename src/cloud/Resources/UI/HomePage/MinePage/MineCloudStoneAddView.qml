import QtQuick
import Stone

// The form for the photos lies over it.
MineCloudStoneAddBase { anchors.fill: parent }
