import QtQuick
import QtQuick3D

// Holds the nodes of all views, so that the views can share meshes and pictures. It draws nothing itself.
View3D {
    visible: false
    property alias root: root
    Node { id: root }
}
