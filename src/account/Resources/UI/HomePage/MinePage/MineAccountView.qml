import QtQuick
import Stone

MineAccountBase {
    anchors.fill: parent
    MineFrame {
        title: "帐号"
        ScrollArea {
            objectName: "ScrollView"
            anchors.fill: parent
            Column {
                x: Theme.margin
                topPadding: 32
                spacing: 64
                MineRows {
                    MineRow { objectName: "Account"; icon: "phone_iphone"; text: "帐号"; opens: false }
                    MineRow { objectName: "Password"; icon: "lock"; text: "修改密码" }
                }
                UIButton { objectName: "Exit"; width: 648; icon: "logout"; text: "退出登录" }
            }
        }
    }
    PasswordEditor {}
}
