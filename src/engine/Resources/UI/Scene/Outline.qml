import QtQuick
import QtQuick3D

// The edge of a selected surface, as the eye sees it.
Stroke {
    vertexShader: "shaders/outline.vert"
}
