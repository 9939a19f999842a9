import QtQuick
import Stone

BannerItemBase {
    property alias radius: picture.radius
    UIButtonBase {
        anchors.fill: parent
        UIRawImage { id: picture; objectName: "RawImage"; anchors.fill: parent; radius: Theme.radius }
    }
}
