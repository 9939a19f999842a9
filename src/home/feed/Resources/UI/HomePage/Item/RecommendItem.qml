import QtQuick
import Stone

RecommendItemBase {
    id: root
    property Component cell
    Label { id: title; objectName: "NameTxt"; x: Theme.margin; y: 32; size: 44; bold: true }
    Label { objectName: "DescriTxt"; x: title.x + title.width + 24; y: 50; width: more.x - x - 24; size: 28; color: Theme.text2 }
    UIButton { id: more; objectName: "BtnMore"; x: 2048 - Theme.margin - width; y: 20; text: "更多" }
    LayoutControl { objectName: "ParentTrans"; x: Theme.margin; y: 136; columns: 4; item: root.cell }
}
