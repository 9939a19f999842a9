import QtQuick
import Stone

RecommendGridItemBase {
    id: root
    Card { anchors.fill: parent }
    UIRawImage { id: picture; objectName: "Img"; width: root.width; height: root.height - 124; radius: Theme.radius; squareFoot: true }
    DownloadProgress { objectName: "DownloadSlider"; width: picture.width; height: picture.height }
    Label { objectName: "NameTxt"; x: 20; y: picture.height + 20; width: download.x - x - 16; size: 28; bold: true }
    Label { objectName: "NoTxt"; x: 20; y: picture.height + 66; width: download.x - x - 16; size: 24; color: Theme.text2 }
    UIButton { id: download; objectName: "DownloadBtn"; x: parent.width - width - 20; y: picture.height + 30; width: 148; height: 64; touchMargin: 12; size: 28 }
}
