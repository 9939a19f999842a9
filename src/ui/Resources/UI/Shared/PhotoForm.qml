import QtQuick
import Stone

// Asks what the picked pictures show, one after another. `form` takes each picture as soon as it is confirmed, and
// brings more pictures and categories.
Rectangle {
    id: root
    property QtObject form
    property int most: 6
    property int first: 1  // number in a proposed name
    property int named: 0
    property var categories  // {id, name}
    property int current: 0
    property int taken: 0
    property bool begun: false  // something was typed
    readonly property int foot: Theme.wide ? 40 : 400  // height below the photo, where the row of all photos stands
    readonly property var photo: current < photos.count ? photos.get(current) : null
    anchors.fill: parent
    color: Theme.paper

    function add(files) {
        for (const file of files) photos.append({ file: file, name: "产品" + (first + named++), wide: "", high: "", type: 0 })
        select(Math.min(current, photos.count - 1))
    }
    function addCategory(name) {
        const known = categories.findIndex(entry => entry.name === name)
        if (known < 0) categories = categories.concat([{ id: "", name: name }])
        type.index = known < 0 ? categories.length - 1 : known
    }
    function set(role, value) {
        if (loading || current >= photos.count) return
        begun = true
        photos.setProperty(current, role, value)
        tip.text = ""
    }
    property bool loading: false
    function select(index) {
        loading = true
        current = index
        const entry = photos.get(index)
        title.text = entry.name
        wide.text = entry.wide
        high.text = entry.high
        type.index = entry.type
        tip.text = ""
        loading = false
    }
    function wrong() {
        if (title.text.trim() === "") return "产品名称不能为空"
        if (high.text === "") return "产品高度输入不正确"
        if (Number(high.text) <= 0) return "产品高度必须大于0"
        if (wide.text === "") return "产品宽度输入不正确"
        if (Number(wide.text) <= 0) return "产品宽度必须大于0"
        return ""
    }
    function next() {
        tip.text = wrong()
        if (tip.text !== "") return
        const entry = photos.get(current), category = categories[entry.type] || { id: "", name: "" }
        form.take({ name: entry.name.trim(), picture: entry.file.split("/").pop(), width: String(Number(entry.wide)), height: String(Number(entry.high)),
                    category: category.name, category_id: category.id })
        ++taken
        remove(current)
    }
    function remove(index) {
        photos.remove(index)
        if (photos.count === 0) return form.finish()
        select(Math.min(index < current ? current - 1 : current, photos.count - 1))
    }

    ListModel { id: photos }
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    IconButton { objectName: "Button_Cancel"; x: Theme.margin; y: 24; icon: "arrow_back"; onClicked: root.begun ? root.form.leave(photos.count) : root.form.finish() }
    Label { x: 200; y: 36; text: "添加石材"; size: 44; bold: true }
    Rectangle {
        x: Theme.margin; y: 136
        width: Theme.wide ? 800 : 1184; height: root.height - y - root.foot
        radius: Theme.radius
        color: Theme.sunk
        Picture { anchors.fill: parent; radius: Theme.radius; fit: PictureBase.Contain; source: root.photo ? root.photo.file : "" }
    }

    component Caption: Label { size: 24; color: Theme.text2 }
    component Unit: Label { width: 92; height: 88; text: "毫米"; color: Theme.text3 }
    Card {
        x: 1296; y: 136
        width: 672; height: root.height - y - root.foot
        AdaptMobileKeyBoard {}
        Column {
            x: 48; y: Theme.wide ? 24 : 48
            width: parent.width - 96
            spacing: 8
            Caption { text: "名称" }
            UIInput { id: title; objectName: "Name"; width: parent.width; onCard: true; maximumLength: 32; placeholder: "产品名称"; onTextChanged: root.set("name", text) }
            Item { width: 1; height: Theme.wide ? 4 : 16 }
            Caption { visible: kind.visible; text: "类别" }
            Row {
                id: kind
                visible: root.categories.length > 0  // a slab for a tool has no category
                spacing: 16
                Dropdown { id: type; objectName: "Category"; width: 472; onCard: true; options: root.categories.map(entry => entry.name); onIndexChanged: root.set("type", index) }
                IconButton { objectName: "AddCategory"; icon: "add"; onClicked: root.form.addCategory() }
            }
            Item { width: 1; height: Theme.wide ? 4 : 16 }
            Row {
                spacing: 24
                Column {
                    spacing: 8
                    Caption { text: "高" }
                    UIInput { id: high; objectName: "Height"; width: 276; onCard: true; characters: "0-9"; maximumLength: 5; tail: Unit {} onTextChanged: root.set("high", text) }
                }
                Column {
                    spacing: 8
                    Caption { text: "宽" }
                    UIInput { id: wide; objectName: "Width"; width: 276; onCard: true; characters: "0-9"; maximumLength: 5; tail: Unit {} onTextChanged: root.set("wide", text) }
                }
            }
            Row {
                visible: tip.text !== ""
                spacing: 12
                Icon { y: 5; name: "error_outline"; size: 30; color: Theme.red }
                Label { id: tip; objectName: "TipText"; height: 40; size: 26; color: Theme.red }
            }
        }
        UIButton {
            objectName: "Button_Confirm"
            x: 48; y: parent.height - height - (Theme.wide ? 24 : 48)
            width: parent.width - 96; height: 96
            kind: "main"
            text: (photos.count === 1 ? "确定添加" : "保存并继续") + "（" + (root.taken + 1) + "/" + (root.taken + photos.count) + "）"
            onClicked: root.next()
        }
    }

    Label { visible: !Theme.wide; x: Theme.margin; y: root.height - 352; text: "已选择图片张数：" + photos.count; color: Theme.text2 }
    Grid {
        id: strip
        readonly property int side: Theme.wide ? 160 : 208
        objectName: "Photos"
        x: Theme.wide ? 916 : Theme.margin; y: Theme.wide ? 136 : root.height - 296
        columns: Theme.wide ? 2 : 7
        spacing: Theme.wide ? 16 : 24
        Repeater {
            model: photos
            UIButtonBase {
                objectName: String(index)
                width: strip.side; height: width
                onClicked: root.select(index)
                Picture { anchors.fill: parent; radius: Theme.radiusSmall; source: model.file }
                Rectangle { visible: index === root.current; anchors.fill: parent; color: "transparent"; radius: Theme.radiusSmall; border { width: 6; color: Theme.teal } }
                UIButtonBase {
                    objectName: "Delete"
                    x: parent.width - width - 8; y: 8
                    width: 52; height: 52; touchMargin: 12
                    onClicked: root.remove(index)
                    Rectangle { anchors.fill: parent; radius: 12; color: Theme.shade }
                    Icon { anchors.centerIn: parent; name: "close"; size: 36; color: "white" }
                }
            }
        }
        UIButtonBase {
            objectName: "Add"
            visible: photos.count < root.most
            width: strip.side; height: width
            onClicked: root.form.addPictures(root.most - photos.count)
            Rectangle { anchors.fill: parent; radius: Theme.radiusSmall; color: parent.pressed ? Theme.line : Theme.sunk }
            Icon { anchors.centerIn: parent; name: "add_photo_alternate"; size: 56; color: Theme.text2 }
        }
    }
}
