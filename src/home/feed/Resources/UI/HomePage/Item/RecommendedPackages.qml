import QtQuick
import Stone

RecommendItem { cell: Component { RecommendGridItem { width: 448; height: 506 } } }
