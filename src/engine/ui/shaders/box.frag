#version 440

layout(location = 0) in vec2 at;  // from the centre, in canvas units
layout(location = 0) out vec4 result;

layout(std140, binding = 0) uniform Box {
    mat4 matrix;
    vec4 color;      // premultiplied
    vec2 frame;      // half of the box's size
    vec2 picture;    // half of the whole picture's size as it is drawn
    float radius;
    float softness;  // how far the edge is blurred to either side
    float outline;
    float shown;     // 0: the plain box, 1: the picture
    float sheen;     // where the light that crosses the box is, 0..1; below 0: none
    float opacity;
    float lowerRadius;  // of the corners at the foot
};

layout(binding = 1) uniform sampler2D image;

// Distance to the edge of a box with round corners; negative inside.
float edge(vec2 halfSize) {
    float r = at.y > 0.0 ? lowerRadius : radius;
    vec2 d = abs(at) - halfSize + r;
    return length(max(d, vec2(0))) + min(max(d.x, d.y), 0.0) - r;
}

void main() {
    float pixel = max(length(vec2(dFdx(at.x), dFdy(at.x))), 1e-4);

    float e = edge(frame);
    float inside = softness > 0.0 ? 1.0 - smoothstep(-softness, softness, e) : clamp(0.5 - e / pixel, 0.0, 1.0);
    float light = sheen < 0.0 ? 0.0 : 1.0 - smoothstep(0.0, 0.3, abs(at.x / (2.0 * frame.x) + 0.5 - (sheen * 1.8 - 0.4)));
    vec4 plain = mix(color, vec4(1), 0.28 * light) * inside;

    e = edge(min(frame, picture));
    vec4 texel = texture(image, at / (2.0 * picture) + 0.5);
    texel.rgb *= 1.0 - outline * clamp(1.5 + e / pixel, 0.0, 1.0);
    texel *= clamp(0.5 - e / pixel, 0.0, 1.0);

    result = mix(plain, texel, shown) * opacity;
}
