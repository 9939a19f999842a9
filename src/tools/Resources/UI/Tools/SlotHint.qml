import QtQuick
import Stone

// A hint above the slots of a tool, which tells where the stones come from. It blinks when the page opens.
Row {
    spacing: 12
    Icon { name: "touch_app"; size: 32; color: Theme.text3; anchors.verticalCenter: parent.verticalCenter }
    Label { text: "把右侧的石材拖到要更换的材质上"; size: 26; color: Theme.text2 }
    SequentialAnimation on opacity {
        loops: 3
        NumberAnimation { to: 0.3; duration: 500 }
        NumberAnimation { to: 1; duration: 500 }
    }
}
