import QtQuick
import Stone

// The frame round the picture of the stone that an open tool works with.
Rectangle {
    objectName: "Selected"
    radius: Theme.radiusSmall
    color: "transparent"
    border { width: 6; color: Theme.teal }
}
