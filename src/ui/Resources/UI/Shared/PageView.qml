import QtQuick
import Stone

PageViewBase {
    id: root
    property alias dots: dots
    CellTemplate { name: "Page"; UIRawImage {} }
    PageDots {
        id: dots
        visible: root.count > 1
        count: root.count
        current: root.current
        x: (root.width - width) / 2
        y: root.height - 44
    }
}
