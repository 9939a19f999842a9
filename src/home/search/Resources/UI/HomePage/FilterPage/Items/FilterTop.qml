import QtQuick
import Stone

// The top of the filter's results: shows the chosen options, and a button that opens the filter page again.
ResultTop {
    title: "筛选结果"
    height: 216
    UIButton { objectName: "Button_filter"; x: parent.width - width - Theme.margin; y: 24; width: 312; icon: "tune"; text: "重新筛选" }
    FilterChips { x: Theme.margin; y: 144; width: parent.width - 2 * x }
}
