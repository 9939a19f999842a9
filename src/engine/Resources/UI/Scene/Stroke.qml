import QtQuick
import QtQuick3D

// Lines of a width in pixels.
CustomMaterial {
    property vector4d tint: Qt.vector4d(1, 1, 1, 1)
    property vector2d pixel: Qt.vector2d(0.001, 0.001)  // one unit of the screen
    property real lift: 0                                // nearer to the eye by this part of the distance

    shadingMode: CustomMaterial.Unshaded
    cullMode: Material.NoCulling
    vertexShader: "shaders/stroke.vert"
    fragmentShader: "shaders/stroke.frag"
}
