import QtQuick
import Stone

ShortcutBarBase {
    id: root
    property int leftEdge: 152  // left edge of the space that the page's tools leave
    property int topEdge: Theme.wide ? 16 : 32
    anchors.fill: parent

    component Entry: UIToggle {
        id: entry
        property string drawing  // the name of a SchemeIcon; other entries have an `icon` of the icon font
        property string icon
        property color dot: "transparent"
        readonly property color ink: checked ? Theme.teal : Theme.text
        width: 136
        height: Theme.wide ? 84 : 112

        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: entry.pressed ? Theme.sunk : "transparent"
        }
        Column {
            anchors.centerIn: parent
            spacing: Theme.wide ? 0 : 4
            Item {
                anchors.horizontalCenter: parent.horizontalCenter
                width: Theme.wide ? 36 : 44; height: width
                SchemeIcon { name: entry.drawing; size: parent.width; color: entry.ink }
                Icon { name: entry.icon; size: parent.width; color: entry.ink }
                Rectangle {
                    visible: entry.dot.a > 0
                    anchors { fill: parent; margins: 5 }
                    radius: width / 2
                    color: entry.dot
                    border { width: 3; color: entry.ink }
                }
            }
            Label {
                anchors.horizontalCenter: parent.horizontalCenter
                text: entry.text
                size: Theme.wide ? 22 : 26
                bold: entry.checked
                color: entry.ink
            }
        }
    }

    FloatingBar {
        id: bar
        horizontal: true
        property real edge: root.rightEdge
        x: (root.leftEdge + edge - width) / 2
        y: size.visible && size.liftsEntries ? root.topEdge + (size.isUp ? size.height + 16 : 0)
                                             : parent.height - height - (Theme.wide ? 16 : 32)
        Behavior on edge { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }

        Entry {
            objectName: "Toggle_Single"; drawing: "single"; text: "单片"
            Rectangle {
                id: tips
                objectName: "Tips"
                visible: false
                x: (parent.width - width) / 2
                width: hint.implicitWidth + 48; height: 64
                radius: Theme.radius
                color: Theme.graphite
                Label { id: hint; anchors.centerIn: parent; text: "可以取出单片石材"; size: 26; color: "white" }
                Rectangle { x: (parent.width - width) / 2; y: 54; z: -1; width: 20; height: 20; rotation: 45; color: Theme.graphite }
                SequentialAnimation on y {
                    running: tips.visible
                    NumberAnimation { from: -88; to: -118; duration: 1000; easing.type: Easing.InOutQuad }
                    NumberAnimation { to: -88; duration: 1000; easing.type: Easing.InOutQuad }
                    ScriptAction { script: tips.visible = false }
                }
            }
        }
        Entry { objectName: "Toggle_Paving"; drawing: root.layout; text: "单板" }
        Entry { objectName: "Toggle_All"; drawing: "whole"; text: "单板" }
        Entry { objectName: "Toggle_Tiling"; drawing: "tiling"; text: "平铺" }
        Entry { objectName: "Toggle_Disorder"; drawing: "disorder"; text: "乱铺" }
        Entry { objectName: "Toggle_FourPiece"; drawing: "fourPiece"; text: "四拼" }
        Entry { objectName: "Toggle_CrissCross"; drawing: "crissCross"; text: "工字" }
        Entry { objectName: "Toggle_CrossStitch"; drawing: "crossStitch"; text: "十字" }
        Entry { objectName: "Toggle_SeamLess"; drawing: "seamLess"; text: "无缝" }
        Entry { objectName: "Toggle_SmoothSurface"; drawing: "smooth"; text: "光面" }
        Entry { objectName: "Toggle_LitchiSurface"; drawing: "litchi"; text: "荔枝面" }
        Entry { objectName: "Toggle_LightColor"; dot: "#F8F7F0"; text: "浅色缝" }
        Entry { objectName: "Toggle_Dark"; dot: "#323232"; text: "深色缝" }
        Entry { objectName: "Toggle_Edit"; icon: "edit"; text: "编辑" }
        Entry { objectName: "Toggle_Clone"; icon: "content_copy"; text: "复制" }
        Entry { objectName: "Toggle_Delete"; icon: "delete_outline"; text: "删除" }
    }

    SizePanel {
        id: size
        objectName: "Size"
        entries: bar
        x: bar.edge - width - (root.rightEdge < 2048 && !isUp ? 72 : 168)  // beside the library's handle, or the tools
        foot: parent.height - height - (Theme.wide ? 16 + 100 + 16 : 32 + 128 + 16)
        head: root.topEdge
        y: isUp ? head : foot
    }
}
