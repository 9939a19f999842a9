import QtQuick
import Stone

RecommendItem { cell: Component { ItemScene { width: 448; height: 506; low: true } } }
