import QtQuick
import Stone

// A web page as a panel of the own centre.
MineFrame {
    WebPage { objectName: "WebView"; anchors.fill: parent }
    EmptyPage { objectName: "Missing"; anchors.centerIn: parent; visible: false; icon: "cloud_off"; text: "页面还没有载入"; hint: "请检查网络，然后再打开一次" }
    Spinner { objectName: "Loading"; anchors.centerIn: parent; size: 88; visible: false }
}
