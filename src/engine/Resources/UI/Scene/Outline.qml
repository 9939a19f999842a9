import QtQuick
import QtQuick3D

// Draws the outline of a selected surface, as seen from the camera.
Stroke {
    vertexShader: "shaders/outline.vert"
}
