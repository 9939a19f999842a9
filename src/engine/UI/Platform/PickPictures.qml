import QtQuick.Dialogs

FileDialog {
    property QtObject picking
    property bool several: false

    title: several ? "选择图片（可多选）" : "选择图片"
    nameFilters: ["图片 (*.png *.jpg *.jpeg)"]
    fileMode: several ? FileDialog.OpenFiles : FileDialog.OpenFile
    onAccepted: picking.finish(selectedFiles)
    onRejected: picking.finish([])
    Component.onCompleted: open()
}
