import QtQuick
import Stone

DownloadCenterBase {
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    IconButton { objectName: "ReturnBtn"; x: Theme.margin; y: 24; icon: "arrow_back" }
    ToggleGroup {
        x: Theme.margin + 120; y: 24
        Row {
            spacing: 56
            Tab { objectName: "SceneTog"; text: "场景" }
            Tab { objectName: "ProductTog"; text: "石材" }
        }
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.margin }
        y: 24
        spacing: 16
        UIButton { objectName: "PauseAllBtn"; icon: "pause"; text: "全部暂停" }
        UIButton { objectName: "CancelAllBtn"; icon: "close"; text: "全部取消" }
    }

    RecyclingGrid {
        objectName: "LoopListView"
        y: Theme.menuTop
        width: parent.width; height: parent.height - y
        spacing: 24

        CellTemplate {
            name: "DownloadCenterItem"
            Item {
                height: 148
                Card { anchors.fill: parent }
                UIRawImage { objectName: "RawImage"; x: 24; y: 24; width: 134; height: 100; radius: Theme.radiusSmall; icon: "view_in_ar" }
                Label { objectName: "NameTxt"; x: 182; y: 16; width: 478; size: 28; bold: true }
                ProgressLine { objectName: "DownloadSlider"; x: 182; y: 72; width: 478 }
                Row {
                    x: parent.width - width - 16
                    anchors.verticalCenter: parent.verticalCenter
                    UIButton { objectName: "WaitBtn"; kind: "main"; text: "等待"; interactable: false }
                    IconButton { objectName: "PauseBtn"; plain: true; icon: "pause" }
                    IconButton { objectName: "PlayBtn"; plain: true; icon: "play_arrow" }
                    IconButton { objectName: "CancelBtn"; plain: true; icon: "close" }
                }
            }
        }
    }
    EmptyPage {
        objectName: "Empty"
        anchors.centerIn: parent
        icon: "download_done"
        text: "没有正在下载的内容"
        hint: "下载场景或石材时，进度会显示在这里"
    }
}
