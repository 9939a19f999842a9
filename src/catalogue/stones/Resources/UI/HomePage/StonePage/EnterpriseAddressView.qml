import QtQuick
import Stone

EnterpriseAddressBase {
    anchors.fill: parent
    CodeDialog {
        title: "企业信息"
        buttons: UIButton { objectName: "ShowAll"; kind: "main"; text: "查看全部" }
    }
}
