import QtQuick
import Stone

// The user's custom scenes, under banners. The banner of an activity comes first.
SceneList {
    id: root
    property bool online: true  // whether the page offers to order more
    emptyText: "定制场景都已删除"
    head: [Item {
        objectName: "Ad"
        width: root.width; height: titles.y + titles.height + 31
        UIRawImage { id: activity; objectName: "TwoBanner"; x: (parent.width - width) / 2; visible: false; radius: Theme.radius }
        PageView {
            id: banners
            objectName: "ScrollListView"
            visible: count > 0
            x: Theme.margin; y: activity.visible ? activity.height + 24 : 0
            width: parent.width - 2 * x; height: Theme.wide ? 288 : Theme.low ? 336 : 420
            dots { x: Theme.margin; y: banners.height - (Theme.wide ? 30 : 40) }
            CellTemplate { name: "Page"; UIRawImage { radius: Theme.radius; icon: "view_in_ar" } }
        }
        Item {
            id: titles
            objectName: "Right"
            x: Theme.margin; y: banners.y + (banners.visible ? banners.height + 20 : 0)
            width: parent.width - 2 * x; height: Theme.touch
            Label { anchors.verticalCenter: parent.verticalCenter; text: "我的定制场景"; size: 34; bold: true }
            UIButton { objectName: "Button"; visible: root.online; x: parent.width - width; icon: "headset_mic"; text: "在线定制" }
        }
    }, IconButton { objectName: "DownBathBtn"; x: root.width - (root.online ? 440 : Theme.margin + width); y: titles.y; icon: "checklist"; plain: true }]
}
