import QtQuick
import Stone

// The controls that pages share in addition to the widgets.
ControlsPage {
    id: page
    anchors.fill: parent
    component Title: Label { bold: true; size: 26 }

    MenuBar { objectName: "Tabs"; x: 80; y: 24; width: 1100; spacing: 56; Tab {} }
    MenuBar { objectName: "Colours"; x: 80; y: 136; width: 1888 }
    MenuBar { objectName: "Specs"; x: 80; y: 224; width: 920; scroll: true }

    Card {
        objectName: "Card"
        x: 80; y: 328; width: 1888; height: 224
        MenuBar { objectName: "Styles"; x: 24; y: 20; width: 1840; onCard: true }
        Rectangle { x: 24; y: 102; width: parent.width - 48; height: 2; color: Theme.lineInCard }
        MenuBar { objectName: "Rooms"; x: 24; y: 124; width: 1840; onCard: true; expandable: true }
    }

    Title { x: 80; y: 664; text: "轮播" }
    PageView { objectName: "Pages"; x: 80; y: 712; width: 928; height: 300 }

    Title { x: 1040; y: 664; text: "工具按钮 · 折叠 · 下拉" }
    FloatingBar {
        x: 1040; y: 712; horizontal: true
        UIFadeButton { icon: "undo"; text: "撤销" }
        UIFadeButton { icon: "redo"; text: "重做"; interactable: false }
        UIToggleOnce { icon: "save_alt"; text: "保存" }
    }
    ExpandButton { x: 1440; y: 736 }
    ExpandButton { x: 1600; y: 736; checked: true }
    Dropdown { objectName: "Brand"; x: 1040; y: 872; caption: "品牌：" }
    FoldToggle {
        x: 1440; y: 828; width: 528; text: "参考图"; checked: true
        Row {
            spacing: 16
            Repeater { model: 3; Picture { width: 120; height: 120; radius: 8; source: "sample/art/catalogue/stones/zhuqing.jpg" } }
        }
    }

    Title { x: 80; y: 1060; text: "网格" }
    LayoutControl {
        objectName: "Stones"; x: 80; y: 1108; columns: 4; spacing: 32; rowSpacing: 24
        Item { width: 208; height: 190; UIRawImage { objectName: "RawImage"; width: 208; height: 190; radius: 8; outlined: true } }
    }
    Title { x: 1040; y: 1060; text: "引导" }
    GuideMask {
        objectName: "Guide"
        x: 1040; y: 1108; width: 928; height: 404
        Item { objectName: "Frame"; Item { objectName: "Target"; x: 320; y: 80; width: 288; height: 88 } }
        Label { x: 320; y: 196; color: "white"; text: "点这里选择石材" }
    }
    UIButton { x: 1360; y: 1188; width: 288; z: -1; kind: "main"; text: "选择石材" }
}
