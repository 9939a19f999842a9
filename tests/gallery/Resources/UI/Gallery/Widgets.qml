import QtQuick
import Stone

// Every widget in every state.
Item {
    id: page
    anchors.fill: parent
    readonly property string stones: "sample/art/catalogue/stones/"
    component Title: Label { bold: true; size: 26 }
    component Note: Label { size: 24; color: Theme.text2 }

    Title { x: 80; y: 48; text: "按钮" }
    Repeater {
        model: ["常态", "按下", "不可用", "进行中"]
        Note { required property int index; required property string modelData; x: 80 + 156 * index; y: 88; text: modelData }
    }
    Repeater {
        model: ["main", "secondary", "quiet"]
        Row {
            required property int index
            required property string modelData
            x: 80; y: 124 + 100 * index
            spacing: 16
            UIButton { kind: parent.modelData; text: "保存" }
            UIButton { kind: parent.modelData; text: "保存"; pressed: true }
            UIButton { kind: parent.modelData; text: "保存"; interactable: false }
            UIButton { kind: parent.modelData; text: "保存"; busy: true }
        }
    }

    Title { x: 80; y: 446; text: "工具" }
    FloatingBar {
        x: 72; y: 482; horizontal: true
        ToolToggle { icon: "open_with"; text: "移动" }
        ToolToggle { icon: "open_with"; text: "移动"; checked: true }
        ToolButton { icon: "open_with"; text: "移动"; pressed: true }
        ToolButton { icon: "open_with"; text: "移动"; interactable: false }
        ToolButton { icon: "open_with"; text: "移动"; badge: "•" }
    }

    Title { x: 80; y: 642; text: "开关 · 勾选 · 图标" }
    Switch { x: 80; y: 692; checked: true }
    Switch { x: 200; y: 692 }
    Switch { x: 320; y: 692; interactable: false }
    TickBox { x: 454; y: 698; checked: true }
    TickBox { x: 526; y: 698 }
    TickBox { x: 598; y: 698; checked: true; interactable: false }
    Row {
        x: 80; y: 764; spacing: 16
        IconButton { icon: "photo_camera" }
        IconButton { icon: "download"; badge: "•" }
        IconButton { icon: "delete_outline"; plain: true }
        IconToggle { icon: "favorite_border"; iconOn: "favorite" }
        IconToggle { icon: "favorite_border"; iconOn: "favorite"; checked: true }
        IconButton { icon: "share"; interactable: false }
    }

    Title { x: 80; y: 872; text: "滑块" }
    UISlider { x: 80; y: 926; buttons: true; from: 0; to: 15000; step: 1; unit: " mm"; value: 6300; pressed: true }
    UISlider { x: 208 - 22; y: 1004; width: 352 + 44; value: 0.7; interactable: false }

    Title { x: 80; y: 1094; text: "进度" }
    ProgressLine { x: 80; y: 1142; position: 0.62; text: "38MB/61MB" }
    Spinner { x: 628; y: 1126; size: 60 }

    Title { x: 80; y: 1208; text: "角标" }
    Row {
        x: 80; y: 1252; spacing: 24
        Badge { text: "4" }
        Badge { text: "28" }
        Badge { text: "•••" }
        Badge { text: "•"; y: 8 }
        Mark {}
        Mark { kind: "feature"; text: "VR" }
        Rectangle { width: 160; height: 44; radius: 8; y: -4; Mark { anchors.centerIn: parent; kind: "stone"; text: "亚马逊绿" } }
    }
    Title { x: 80; y: 1318; text: "提示条" }
    ToastFrame { x: 80; y: 1362; icon: "error_outline"; text: "请先选择材质" }

    Title { x: 720; y: 48; text: "页签" }
    ToggleGroup {
        x: 720; y: 90
        Row {
            spacing: 48
            Tab { text: "石材"; checked: true }
            Tab { text: "详情" }
            Tab { text: "适用"; badge: "6" }
        }
    }
    SegmentBar {
        x: 1064; y: 86
        Segment { text: "2D"; checked: true; width: 116 }
        Segment { text: "3D"; width: 116 }
    }

    Title { x: 720; y: 212; text: "选项" }
    Row {
        x: 720; y: 264; spacing: 16
        Chip { text: "客厅"; checked: true }
        Chip { text: "餐厅" }
        Chip { text: "卧室"; pressed: true }
        Chip { text: "书房"; interactable: false }
        Chip { text: "玄关"; badge: "4" }
    }
    Row {
        x: 720; y: 344; spacing: 16
        Chip { text: "绿色"; dot: "#3F7F68"; checked: true }
        Chip { text: "米黄"; dot: "#E0CBA4" }
        Chip { text: "黑色"; dot: "#1B1B1B" }
    }

    Title { x: 720; y: 446; text: "输入框" }
    UIInput { x: 720; y: 496; icon: "search"; placeholder: "搜索石材" }
    UIInput { x: 720; y: 600; icon: "search"; text: "亚马逊"; Component.onCompleted: SetFocused(true) }
    UIInput { x: 720; y: 704; icon: "phone_iphone"; text: "1380013"; error: "请确认输入的手机号的格式" }
    UIInput { x: 720; y: 856; icon: "lock"; text: "不可编辑"; interactable: false }

    Title { x: 720; y: 970; text: "下拉" }
    Dropdown { x: 720; y: 1020; caption: "类别："; options: ["全部", "大理石"] }
    Dropdown {
        x: 1040; y: 1020; caption: "类别："
        options: ["大理石", "花岗岩", "石英岩", "玉石"]
        index: 2
        Component.onCompleted: Show()
    }
    Title { x: 720; y: 1136; text: "空页" }
    Rectangle {
        x: 720; y: 1188; width: 288; height: 264; radius: 16; color: "transparent"; border { width: 2; color: Theme.line }
        EmptyPage { anchors.centerIn: parent; text: "没有符合条件的石材"; hint: "换个选项再看看" }
    }

    Title { x: 1360; y: 48; text: "卡片" }
    Picture { x: 1360; y: 96; width: 288; height: 288; radius: 8; outlined: true; source: page.stones + "jiguang.jpg" }
    Label { x: 1360; y: 398; text: "极光绿"; bold: true }
    Note { x: 1360; y: 446; text: "编号：YS-5243" }
    Note { x: 1360; y: 480; text: "规格：3000×1600×20" }
    Label { x: 1360; y: 518; text: "零售价   3880元/m²"; size: 26 }
    Title { x: 1680; y: 48; text: "载入中" }
    Picture { x: 1680; y: 96; width: 288; height: 288; radius: 8; waiting: true }
    Placeholder { x: 1680; y: 404; width: 168; height: 30 }
    Placeholder { x: 1680; y: 454; width: 220 }
    Placeholder { x: 1680; y: 488; width: 240 }
    Placeholder { x: 1680; y: 528; width: 190 }

    Title { x: 1360; y: 580; text: "对话框" }
    Item {
        x: 1360; y: 578; width: 608; height: 500
        DialogFrame {
            title: "名称修改"; cross: true; dimmed: false; contentWidth: 608; padding: 48
            UIInput { width: parent.width; text: "湖景三居" }
            buttons: [ UIButton { text: "取消" }, UIButton { text: "确定"; kind: "main" } ]
        }
    }
    TopButton { page: ({ position: from + 1 }); x: 1360; y: 1366 }
    Note { x: 1472; y: 1392; text: "回到顶部" }
    PageDots { x: 1680; y: 1404; count: 5 }
    Note { x: 1840; y: 1392; text: "页点" }
}
