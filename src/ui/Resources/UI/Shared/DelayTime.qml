import QtQuick
import Stone

// Holds back a button until the user has had time to read: `UIButton { DelayTime {} }` can be pressed after eleven
// seconds.
Item {
    id: root
    readonly property string title: "我知道了"
    property int secondTime: 10
    Component.onCompleted: {
        parent.text = title
        parent.interactable = false
    }
    Timer {
        interval: 1000; repeat: true
        running: !root.parent.interactable
        onTriggered: {
            if (root.secondTime > 0) {
                root.parent.text = root.title + "(" + --root.secondTime + "s)"
            } else {
                root.parent.text = root.title
                root.parent.interactable = true
            }
        }
    }
}
