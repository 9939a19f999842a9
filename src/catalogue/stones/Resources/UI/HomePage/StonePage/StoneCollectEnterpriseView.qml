import QtQuick
import Stone

StoneCollect { anchors.fill: parent; brands: true }
