import QtQuick
import Stone

// The toast: it slides in from above. Its icon marks what needs attention.
TipsBase {
    property alias icon: toast.icon
    property alias text: toast.text
    anchors.fill: parent

    ToastFrame {
        id: toast
        objectName: "Content"
        anchors.horizontalCenter: parent.horizontalCenter
        y: -height - 4
    }
}
