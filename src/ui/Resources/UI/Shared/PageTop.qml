import QtQuick
import Stone

// The top of a page: the way back, its title, and at the right any further items.
//
//     PageTop { title: "批量下载"; UIButton { objectName: "DownBatchBtn"; x: parent.width - width; text: "下载" } }
Item {
    property alias title: title.text
    objectName: "TopMenu"
    x: Theme.margin; y: 24
    width: parent.width - 2 * x; height: 88
    IconButton { objectName: "BackBtn"; icon: "arrow_back" }
    Label { id: title; objectName: "Text"; x: 120; width: parent.width - x; height: parent.height; size: 44; bold: true }
}
