import QtQuick

// Qt Quick's own grid with the same cells.
GridView {
    property string folder
    width: 1952; height: 1536
    cellWidth: 390; cellHeight: 568
    reuseItems: true
    model: 100000
    flickDeceleration: 2200
    maximumFlickVelocity: 9000
    delegate: SceneCard {
        required property int index
        picture: GridView.view.folder + "/" + index % 60 + ".jpg"
        name: "现代客厅 " + index
        number: "编号：SC-" + index
        stones: "鱼肚白、黑金花、银貂 " + index % 7
        isNew: index % 5 === 0
    }
}
