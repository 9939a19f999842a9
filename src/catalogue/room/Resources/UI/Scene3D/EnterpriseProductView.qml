import QtQuick
import Stone

EnterpriseProductBase {
    id: root
    anchors.fill: parent

    Dropdown { id: brand; objectName: "UIDropDown_Etprise"; visible: interactable; x: 8; y: 12; width: parent.width - 16; caption: "品牌："; onCard: true }
    Label { visible: !brand.interactable; x: 32; y: 34; width: parent.width - 64; text: brand.caption + brand.current; size: 28; color: Theme.teal }
    Item {
        anchors { fill: parent; topMargin: 96 }
        visible: root.chosen && !root.locked
        ProductLibrary {
            emptyText: root.progress > 0 ? "石材正在下载" : "还没有这个品牌的石材"
            emptyHint: "下载后即可拖到场景中铺贴"
            progress: root.progress
        }
    }
    EmptyPage {
        visible: !root.chosen
        anchors.horizontalCenter: parent.horizontalCenter
        y: 448
        icon: "storefront"
        text: "请选择企业"
        hint: "选择后可使用该品牌的石材"
    }
    Column {
        objectName: "UnLock"
        visible: root.locked
        x: 24; y: 240
        width: parent.width - 2 * x
        spacing: 24
        AdaptMobileKeyBoard {}
        Icon { anchors.horizontalCenter: parent.horizontalCenter; name: "lock"; size: 80; color: Theme.off }
        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap; text: "产品目录已加密，密码请向门店索取"; size: 24; color: Theme.text2 }
        UIInput { objectName: "Password"; width: parent.width; icon: "lock"; placeholder: "密码"; masked: true; onCard: true }
        UIButton { objectName: "Submit"; width: parent.width; kind: "main"; text: "解锁" }
    }
}
