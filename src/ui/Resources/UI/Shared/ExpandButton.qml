import QtQuick
import Stone

// Opens a folded part of a page; its owner follows `checked`.
UIToggle {
    id: root
    property string textOn: "收回"
    grouped: false
    text: checked ? textOn : "展开"
    implicitWidth: 128
    implicitHeight: 64
    touchMargin: 12
    Row {
        anchors.centerIn: parent
        spacing: 4
        opacity: root.pressed ? 0.5 : 1
        Label { text: root.text; size: 28 }
        Icon { name: root.checked ? "expand_less" : "expand_more"; size: 40 }
    }
}
