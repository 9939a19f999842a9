#version 440

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 fromCentre;
layout(location = 0) out vec2 at;

layout(std140, binding = 0) uniform Box {
    mat4 matrix;
    vec4 color;
    vec2 frame;
    vec2 picture;
    float radius;
    float softness;
    float outline;
    float shown;
    float sheen;
    float opacity;
    float lowerRadius;
};

void main() {
    at = fromCentre;
    gl_Position = matrix * vec4(position, 0, 1);
}
