import QtQuick
import QtMultimedia
import Stone

// The device's camera. The photo is written into `file`; `album` gets its path.
Rectangle {
    id: root
    property QtObject album
    property string file

    anchors.fill: parent
    color: Theme.night
    MouseArea { anchors.fill: parent }
    CaptureSession {
        camera: Camera { active: true }
        imageCapture: ImageCapture {
            id: shutter
            onImageSaved: (id, path) => root.album.finish([path])
        }
        videoOutput: view
    }
    VideoOutput { id: view; anchors.fill: parent }
    IconButton { objectName: "Button_Cancel"; x: parent.width - width - 32; y: 32; icon: "close"; onClicked: root.album.finish([]) }
    UIButtonBase {
        objectName: "Button_Take"
        interactable: shutter.readyForCapture
        x: (parent.width - width) / 2; y: parent.height - height - 48
        width: 136; height: 136
        onClicked: shutter.captureToFile(root.file)
        Rectangle { anchors.fill: parent; radius: width / 2; color: "transparent"; border { width: 8; color: "white" } }
        Rectangle {
            anchors { fill: parent; margins: 18 }
            radius: width / 2
            color: "white"
            opacity: !parent.interactable ? 0.4 : parent.pressed ? 0.8 : 1
        }
    }
}
