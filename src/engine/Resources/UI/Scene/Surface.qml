import QtQuick
import QtQuick3D

// The shading of everything in a room; surface.frag says how.
CustomMaterial {
    property bool blended: false

    property vector4d placement: Qt.vector4d(1, 1, 0, 0)
    property vector4d tint: Qt.vector4d(1, 1, 1, 1)
    property vector4d base: Qt.vector4d(1, 1, 1, 1)
    property vector4d finish: Qt.vector4d(0, 0, 0, 0)  // reflect, blur, metallic, relief
    property vector3d light: Qt.vector3d(1, 0, 0)      // scale, scale of the environment, 1 for unlit
    property vector3d centre
    property vector3d roomMin
    property vector3d roomMax
    property TextureInput picture: TextureInput {}
    property TextureInput environment: TextureInput {}
    property TextureInput height: TextureInput {}

    shadingMode: CustomMaterial.Unshaded
    vertexShader: "shaders/surface.vert"
    fragmentShader: "shaders/surface.frag"
    sourceBlend: blended ? CustomMaterial.One : CustomMaterial.NoBlend
    destinationBlend: blended ? CustomMaterial.OneMinusSrcAlpha : CustomMaterial.NoBlend
}
