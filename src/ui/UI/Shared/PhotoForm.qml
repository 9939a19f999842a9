import QtQuick
import Stone

// What the picked pictures show, a row each. `form` hears the answer.
DialogFrame {
    id: root
    property QtObject form
    property var pictures    // files
    property var categories  // {id, name}
    property int filled: 0
    title: "填写产品信息"
    contentWidth: 1640

    function answer() {
        const photos = []
        for (let i = 0; i < rows.count; ++i) photos.push(rows.itemAt(i).answer())
        form.finish(photos)
    }

    component Unit: Label { width: 72; height: 88; text: "mm"; color: Theme.text3 }

    Column {
        objectName: "Photos"
        width: parent.width
        spacing: 24
        Repeater {
            id: rows
            model: root.pictures
            Row {
                readonly property string file: modelData.split("/").pop()
                readonly property bool filled: title.text.trim() !== "" && Number(wide.text) > 0 && Number(high.text) > 0
                onFilledChanged: root.filled += filled ? 1 : -1
                function answer() {
                    const category = root.categories[type.index] || { id: "", name: "" }
                    return { name: title.text.trim(), picture: file, width: wide.text, height: high.text,
                             category: category.name, category_id: category.id }
                }
                objectName: String(index)
                spacing: 16
                Picture { width: 88; height: 88; radius: Theme.radiusSmall; source: modelData }
                UIInput { id: title; objectName: "Name"; width: 560; onCard: true; placeholder: "产品名称"; text: file.replace(/\.[^.]*$/, "") }
                UIInput { id: wide; objectName: "Width"; width: 256; onCard: true; characters: "0-9"; maximumLength: 5; placeholder: "宽"; tail: Unit {} }
                UIInput { id: high; objectName: "Height"; width: 256; onCard: true; characters: "0-9"; maximumLength: 5; placeholder: "高"; tail: Unit {} }
                Dropdown { id: type; objectName: "Category"; width: 288; onCard: true; options: root.categories.map(entry => entry.name) }
            }
        }
    }
    buttons: [
        UIButton { objectName: "Button_Cancel"; text: "取消"; onClicked: root.form.finish([]) },
        UIButton {
            objectName: "Button_Confirm"
            text: "添加"; kind: "main"
            interactable: root.filled === root.pictures.length
            onClicked: root.answer()
        }
    ]
}
