import QtQuick
import Stone

StoneProductDetailBase {
    id: root
    anchors.fill: parent
    picture: UIRawImage {
        id: image
        property bool showWater
        width: 1380; height: 920; radius: Theme.radius; outlined: true
        Label {
            objectName: "Water"
            visible: image.showWater
            opacity: 0.7 * image.shown
            anchors { right: parent.right; bottom: parent.bottom; margins: 32 }
            text: "石间"; size: 44; bold: true; color: "white"
            style: Text.Outline; styleColor: "#40000000"
        }
    }

    component Section: Column {
        id: section
        property string title
        property alias tail: tail.data
        visible: false
        x: Theme.margin
        spacing: 24; topPadding: 48
        Item {
            objectName: "Title"
            width: root.width - 2 * Theme.margin; height: 64
            Label { text: section.title; size: 44; bold: true }
            Row { id: tail; x: parent.width - width; height: parent.height }
        }
    }
    component Next: UIButton { objectName: "MoreBtn"; y: -12; width: implicitWidth - 80; touchMargin: 16; kind: "quiet"; icon: "refresh"; iconSize: 40; text: "换一批" }

    Rectangle { anchors.fill: parent; color: Theme.paper; MouseArea { anchors.fill: parent } }

    ScrollArea {
        id: scroll
        objectName: "ScrollView"
        anchors.fill: parent
        Column {
            bottomPadding: Theme.margin
            // The pictures are a little wider than the screen, which hides the edges of photographed slabs.
            PageView { id: pictures; objectName: "ImageView"; x: -4; width: root.width + 8; height: Math.min(888, 0.6 * root.height) }
            Item {
                objectName: "ProductDetail"
                width: root.width; height: Math.max(510, about.y + about.height + 66)
                // A line below the picture: without it, white stone would not stand out from the page.
                Rectangle { y: -height; width: parent.width; height: Theme.hairline; color: Theme.pressed }
                Column {
                    id: about
                    x: Theme.margin; y: 52
                    width: 976
                    Row {
                        objectName: "Name"
                        spacing: 24
                        Label { objectName: "Text"; width: Math.min(implicitWidth, 820); size: 64; bold: true }
                        Rectangle {
                            anchors.verticalCenter: parent.verticalCenter
                            width: saler.width + 32; height: 46; radius: Theme.radiusSmall
                            color: "transparent"
                            border { width: 2; color: Theme.border }
                            Label { id: saler; objectName: "Saler"; anchors.centerIn: parent; size: 24; color: Theme.text2 }
                        }
                    }
                    Label { objectName: "DescText"; width: 912; topPadding: 16; bottomPadding: 32; wrapMode: Text.Wrap; lineHeight: 52; color: Theme.text2 }
                    Row {
                        spacing: 16
                        UIButton { objectName: "DownBtn"; height: 96; kind: "main"; icon: "download" }
                        UIButton { objectName: "BuyBtn"; height: 96; icon: "storefront"; text: "供应商"; visible: false }
                        UIButton { objectName: "ShareBtn"; height: 96; icon: "share"; text: "分享" }
                    }
                }
                Column {
                    x: root.width - width - Theme.margin; y: 60
                    Fact { objectName: "TypeText"; name: "类别" }
                    Fact { objectName: "AddressText"; name: "产地" }
                    Fact { objectName: "ColorText"; name: "颜色" }
                    Fact { objectName: "TimeText"; name: "上市时间" }
                    Fact { objectName: "Size" }
                }
            }
            Item {
                objectName: "EnterprisePanel"
                visible: false
                x: Theme.margin
                width: root.width - 2 * x; height: 256
                Card { width: parent.width; height: 208 }
                UIRawImage { objectName: "Logo"; x: 32; y: 36; width: 160; height: 136; fit: Picture.Contain; icon: "storefront"; color: Theme.card }
                Label { id: brand; objectName: "Name"; x: 232; y: 28; size: 34; bold: true }
                Mark { objectName: "Area"; x: brand.x + brand.width + 20; y: 35; kind: "stone" }
                Label { objectName: "Describle"; x: 232; y: 88; width: info.x - x - 40; wrapMode: Text.Wrap; maximumLineCount: 2; color: Theme.text2 }
                UIButton { id: info; objectName: "InfoBtn"; x: parent.width - width - 32; y: 60; icon: "storefront"; text: "企业信息" }
            }
            Column {
                objectName: "ProductPanel"
                x: (root.width - width) / 2
                width: 1380
                spacing: Theme.gap
            }
            Section {
                objectName: "ScenePanel"; title: "适用场景"
                tail: Next {}
                LayoutControl { objectName: "Grid"; columns: 5; ItemScene {} }
            }
            Section {
                objectName: "StonePanel"; title: "相似石材"
                tail: Next {}
                LayoutControl { objectName: "Grid"; columns: 5; ItemStoneProduct { width: 352; height: implicitHeight + 34 } }
            }
            Section {
                id: suppliers
                property bool folds: false
                objectName: "SupplierPanel"; title: "供应商"
                tail: ExpandButton { id: expand; objectName: "ExpandBtn"; visible: suppliers.folds; textOn: "收起" }
                LayoutControl { objectName: "Grid"; visible: !suppliers.folds || expand.checked; ItemSupplier {} }
            }
        }
    }

    DetailTop {
        shown: scroll.position > pictures.height - height
        MenuBar { objectName: "GotoMenu"; anchors.horizontalCenter: parent.horizontalCenter; y: 8; width: 400; rowHeight: 88; spacing: 96; firstSpace: 0; Tab {} }
        IconButton { objectName: "ShareBtn"; x: parent.width - width - 40; y: 8; icon: "share"; plain: true }
    }
    TopButton { page: scroll; from: 3000 }
}
