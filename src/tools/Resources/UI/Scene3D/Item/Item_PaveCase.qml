import QtQuick
import Stone

ItemPaveCaseBase {
    id: root
    width: 140; height: 140

    UIRawImage {
        objectName: "Image"
        anchors.centerIn: parent
        width: root.shape.width; height: root.shape.height
        icon: "water_drop"; fit: PictureBase.Contain  // an edited border may have another shape
        SelectionRing { visible: root.checked }
    }
}
