import QtQuick
import Stone

DialogFrame {
    objectName: "DetailPanel"
    cross: true
    contentWidth: 640
    UIRawImage {
        objectName: "Image"
        x: (parent.width - width) / 2
        width: 400; height: 400
        fit: Picture.Contain
        icon: "qr_code_2"
    }
}
