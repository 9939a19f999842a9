import QtQuick
import Stone

// Over the slots of a tool: where the stone comes from. It blinks when the page opens.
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
