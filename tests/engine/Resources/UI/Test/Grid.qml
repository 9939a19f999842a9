import QtQuick
import Stone

RecyclingGrid {
    width: 1932; height: 1400
    CellTemplate { name: "Card"; Rectangle { border.width: 2; Label { objectName: "Text" } } }
}
