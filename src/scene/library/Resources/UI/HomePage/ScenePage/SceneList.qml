import QtQuick
import Stone

// The list of a scene page, below the tabs and above the main menu.
CellList {
    objectName: "ProductScrollView"
    anchors.fill: parent
    cell: ItemScene {}
    emptyIcon: "view_in_ar"
    Rectangle { z: -1; anchors.fill: parent; color: Theme.paper }
}
