import QtQuick
import Stone

// A cell with as much in it as those of the scene library have.
Card {
    property alias picture: picture.source
    property alias name: name.text
    property alias number: number.text
    property alias stones: stones.text
    property alias isNew: mark.visible
    width: 352; height: 536

    Picture { id: picture; objectName: "Picture"; width: 352; height: 264; icon: "view_in_ar"; radius: Theme.radius }
    Mark { id: mark; objectName: "New"; x: 296; y: 280 }
    Label { id: name; objectName: "Name"; x: 24; y: 280; width: 260; size: 28; bold: true }
    Label { id: number; objectName: "Number"; x: 24; y: 324; width: 304; size: 24; color: Theme.text2 }
    Label { id: stones; objectName: "Stones"; x: 24; y: 362; width: 304; size: 24; color: Theme.text2 }
    Rectangle { y: 420; width: 352; height: 2; color: Theme.lineInCard }
    Row {
        x: 16; y: 435
        IconButton { icon: "favorite_border"; plain: true }
        IconButton { icon: "share"; plain: true }
        UIButton { kind: "main"; text: "下载" }
    }
}
