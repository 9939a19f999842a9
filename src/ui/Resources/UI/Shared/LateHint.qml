import QtQuick
import Stone

// Says that something a page waits for does not come: `LateHint { anchors.centerIn: parent; waiting: !root.filled;
// onRetry: … }`. For requests that the application makes by itself, set only `awaits`, to the name of the operation.
EmptyPage {
    id: root
    property string awaits
    // The account's lists are asked for once it has signed in.
    property bool waiting: awaits !== "" && Missing.operations.some(name => name === awaits || name === "third_login/autologin")
    property bool late: false
    property alias canRetry: again.visible
    signal retry()
    visible: waiting && late
    icon: "cloud_off"
    hint: "请检查网络，然后再试一次"
    onWaitingChanged: late = false

    Timer { interval: 6000; running: root.waiting && !root.late; onTriggered: root.late = true }
    Item { width: 1; height: 12 }
    UIButton {
        id: again
        objectName: "Retry"
        anchors.horizontalCenter: parent.horizontalCenter
        text: "重新载入"
        onClicked: {
            root.late = false
            Missing.tryNow()
            root.retry()
        }
    }
}
