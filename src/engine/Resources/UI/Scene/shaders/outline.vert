VARYING vec4 ink;

// Each edge of the mesh is a quad that shows only while the eye sees it as the outline. NORMAL is the other end of the
// edge, TANGENT and COLOR the normals of the faces on its right and left; COLOR.a is 0 where there is no face on the left.
// UV0.x is 0 or 1 for the two sides of the line, UV0.y is 1 at the start of the edge and -1 at its end.

const float white = 2.0;
const float teal = 6.0;

vec4 seen(vec3 p)
{
    vec4 view = VIEW_MATRIX * MODEL_MATRIX * vec4(p, 1.0);
    // A point that moves straight towards the eye keeps its place on the screen.
    if (PROJECTION_MATRIX[3][3] < 0.5)
        view.xyz *= 1.0 - lift;
    return PROJECTION_MATRIX * view;
}

vec4 inFront(vec4 p, vec4 along)
{
    const float least = 0.02;
    return p.w >= least || along.w <= least ? p : mix(p, along, (least - p.w) / (along.w - p.w));
}

vec2 screen(vec4 p) { return p.xy / p.w / pixel; }

bool faces(vec3 normal, vec3 p)
{
    vec3 eye = PROJECTION_MATRIX[3][3] < 0.5 ? CAMERA_POSITION - (MODEL_MATRIX * vec4(p, 1.0)).xyz : -CAMERA_DIRECTION;
    return dot(NORMAL_MATRIX * normal, eye) > 0.0;
}

void MAIN()
{
    bool right = faces(TANGENT, VERTEX);
    // NORMAL and TANGENT come in the renderer's axes, COLOR in our own, so its z is turned round here.
    bool left = COLOR.a > 0.5 && faces(COLOR.rgb * vec3(1.0, 1.0, -1.0), VERTEX);
    bool open = COLOR.a < 0.5;
    vec4 here = seen(VERTEX);
    vec4 there = seen(NORMAL);
    vec4 at = inFront(here, there);
    vec2 way = (screen(inFront(there, here)) - screen(at)) * UV0.y;
    way = length(way) > 1e-5 ? normalize(way) : vec2(0.0);
    vec2 aside = vec2(-way.y, way.x);  // to the left

    // Teal outside, white inside. On an open surface the line lies within the edge; on a closed body it lies around it,
    // because the body bulges over its own edge.
    bool isWhite = tint.r > 0.5;
    float off;
    if (open) {
        off = -(isWhite ? teal + white * UV0.x : teal * UV0.x);
    } else {
        off = (right ? 1.0 : -1.0) * (isWhite ? white * UV0.x : white + teal * UV0.x);
        at.xy -= way * UV0.y * (isWhite ? white : white + teal) * pixel * at.w;
    }
    at.xy += aside * off * pixel * at.w;
    ink = tint;
    POSITION = right != left ? at : vec4(0.0, 0.0, -2.0, 1.0);
}
