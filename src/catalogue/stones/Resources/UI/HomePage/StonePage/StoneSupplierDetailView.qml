import QtQuick
import Stone

StoneSupplierDetailBase {
    anchors.fill: parent
    CodeDialog {
        title: "供应商信息"
        buttons: UIButton { objectName: "ShowAll"; kind: "main"; text: "查看全部" }
    }
}
