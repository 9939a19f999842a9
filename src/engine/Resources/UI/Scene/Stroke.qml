import QtQuick
import QtQuick3D

// Draws lines whose width is given in units of the screen, whatever their distance.
CustomMaterial {
    property vector4d tint: Qt.vector4d(1, 1, 1, 1)
    property vector2d pixel: Qt.vector2d(0.001, 0.001)  // size of one unit of the screen; the whole screen is 2 x 2
    property real lift: 0                                // brings the line nearer to the eye by this part of the way

    shadingMode: CustomMaterial.Unshaded
    cullMode: Material.NoCulling
    vertexShader: "shaders/stroke.vert"
    fragmentShader: "shaders/stroke.frag"
}
