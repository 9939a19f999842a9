import QtQuick
import Stone

RecommendItem { cell: Component { ItemStoneProduct { width: 448; height: 506; pictureHeight: 382 } } }
