import QtQuick
import Stone

WordStoneDetailBase {
    id: root
    anchors.fill: parent
    picture: UIRawImage { width: 1380; height: 920; radius: Theme.radius; outlined: true }
    SlabPage {
        filled: root.filled
        page: ItemWordStonePicture {}
        buttons: UIButton { objectName: "ShareBtn"; height: 96; icon: "share"; text: "分享" }
        more: [
            Column {
                objectName: "CompanyProfile"
                spacing: 24
                Label { text: "企业介绍"; size: 44; bold: true }
                Flow {
                    width: 1888
                    spacing: 48
                    Label { objectName: "ChName"; text: "云山矿业"; bold: true }
                    Label { objectName: "EnName"; text: "Yunshan Quarries"; color: Theme.text2 }
                    Label { objectName: "EnterpriseTex"; text: "企业类型：矿山"; color: Theme.text2 }
                    Label { objectName: "BusinessTypeTex"; text: "主营业务：荒料、大板"; color: Theme.text2 }
                    Label { objectName: "CountryRegionTex"; text: "国家地区：意大利"; color: Theme.text2 }
                    Label { objectName: "EstablishedTex"; text: "成立时间：1998年"; color: Theme.text2 }
                    Label { objectName: "EmployeesTex"; text: "员工人数：50至100人"; color: Theme.text2 }
                    Label { objectName: "VerificationTex"; text: "企业认证：待认证"; color: Theme.text2 }
                }
                Label {
                    objectName: "Text"
                    width: 1888
                    wrapMode: Text.Wrap; lineHeight: 52; color: Theme.text2
                    text: "君不见黄河之水天上来，奔流到海不复回。君不见高堂明镜悲白发，朝如青丝暮成雪。人生得意须尽欢，莫使金樽空对月。天生我材必有用，千金散尽还复来。烹羊宰牛且为乐，会须一饮三百杯。岑夫子，丹丘生，将进酒，杯莫停。与君歌一曲，请君为我倾耳听。钟鼓馔玉不足贵，但愿长醉不愿醒。古来圣贤皆寂寞，惟有饮者留其名。陈王昔时宴平乐，斗酒十千恣欢谑。主人何为言少钱，径须沽取对君酌。五花马、千金裘，呼儿将出换美酒，与尔同销万古愁。"
                }
                LayoutControl {
                    objectName: "PictureIntroduction"
                    columns: 3; spacing: 8; rowSpacing: 8
                    UIRawImage { width: 624; height: 412; radius: Theme.radius; outlined: true }
                }
            },
            Column {
                objectName: "StonePanel"
                visible: false
                spacing: 24; bottomPadding: Theme.margin
                Label { text: "相似石材"; size: 44; bold: true }
                LayoutControl { objectName: "Grid"; columns: 5; rowSpacing: 64; ItemStoneProduct { width: 352; pictureHeight: 352 } }
            }
        ]
    }
}
