import QtQuick
import Stone

MineSettingBase {
    anchors.fill: parent

    MineFrame {
        title: "设置"
        ScrollArea {
            objectName: "ScrollView"
            anchors.fill: parent
            Column {
                x: Theme.margin
                topPadding: 32; bottomPadding: 64
                spacing: 32
                MineRows {
                    MineRow { objectName: "Account"; icon: "phone_iphone"; text: "帐号"; opens: false }
                    MineRow { objectName: "Password"; icon: "lock"; text: "修改密码" }
                }
                MineRows {
                    MineRow {
                        objectName: "Supplier"
                        icon: "storefront"; text: "显示供应商"; hint: "石材详情页上显示供应商和联系方式"; opens: false
                        Switch { objectName: "Toggle" }
                    }
                    MineRow {
                        objectName: "Cloud"
                        icon: "backup"; text: "自动备份"; hint: "上传的产品自动存到云端"; opens: false
                        Switch { objectName: "Toggle" }
                    }
                }
                MineRows {
                    MineRow { objectName: "Update"; icon: "system_update"; text: "版本更新" }
                    MineRow { objectName: "About"; icon: "info"; text: "关于" }
                    MineRow { objectName: "Clear"; icon: "cleaning_services"; text: "清理缓存" }
                }
                Row {
                    topPadding: 32
                    spacing: 32
                    UIButton { objectName: "Exit"; width: 648; icon: "logout"; text: "退出登录" }
                    UIButton { objectName: "Cancellation"; width: 648; kind: "quiet"; text: "注销帐号" }
                }
            }
        }
    }

    PasswordEditor {}
    DialogFrame {
        objectName: "Update"
        visible: false
        title: "版本更新"; cross: true
        onClosed: visible = false
        Column {
            width: parent.width
            Label { objectName: "NewVersion"; visible: text !== ""; width: parent.width; size: 64; bold: true }
            Label { objectName: "CurVersion"; width: parent.width; size: 28; color: Theme.text2 }
            // The button is above the notes, as these may be long.
            Item { width: 1; height: update.visible ? 32 : 0 }
            UIButton { id: update; objectName: "UpdateBtn"; width: parent.width; height: 96; kind: "main"; text: "立即更新" }
            Item { width: 1; height: 24 }
            Rectangle { width: parent.width; height: Theme.hairline; color: Theme.line }
            Item { width: 1; height: 24 }
            Label { objectName: "UpdateLog"; visible: text !== ""; width: parent.width; size: 28; color: Theme.text2; lineHeight: 58; wrapMode: Text.Wrap }
            Label { objectName: "IsNewText"; text: "已是最新版本"; color: Theme.text2 }
        }
    }
    DialogFrame {
        objectName: "About"
        visible: false
        title: "关于"; cross: true
        onClosed: visible = false
        Column {
            width: parent.width
            spacing: 8
            Label { width: parent.width; text: "石间"; size: 64; bold: true; horizontalAlignment: Text.AlignHCenter }
            Label { objectName: "Version"; width: parent.width; size: 28; color: Theme.text2; horizontalAlignment: Text.AlignHCenter }
            Item { width: 1; height: 24 }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                UIButton { objectName: "PrivacyBtn"; kind: "quiet"; text: "隐私政策" }
                UIButton { objectName: "UserBtn"; kind: "quiet"; text: "用户协议" }
                UIButton { objectName: "IcpBtn"; kind: "quiet"; text: "备案查询" }
            }
        }
    }
}
