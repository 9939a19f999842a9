import QtQuick
import Stone

EnterpriseAddressBase {
    anchors.fill: parent
    DialogFrame {
        contentWidth: 640
        title: "企业信息"
        cross: true
        UIRawImage { objectName: "Image"; x: (parent.width - width) / 2; width: 362; height: 362; icon: "qr_code_2" }
        buttons: UIButton { objectName: "ShowAll"; kind: "main"; text: "查看全部" }
    }
}
