VARYING vec4 ink;

// Each piece of a line is a quad of its own. NORMAL and TANGENT are the points before and after this one. UV0.x tells how
// far off the line the corner lies, in units of the screen; UV0.y whether the piece goes on to the point after (1) or
// comes from the one before (-1).

vec4 seen(vec3 p) { return MODELVIEWPROJECTION_MATRIX * vec4(p, 1.0); }

// Moves a point behind the eye along its line to where it can be seen.
vec4 inFront(vec4 p, vec4 along)
{
    const float least = 0.02;
    return p.w >= least || along.w <= least ? p : mix(p, along, (least - p.w) / (along.w - p.w));
}

vec2 screen(vec4 p) { return p.xy / p.w / pixel; }

void MAIN()
{
    vec4 here = seen(VERTEX);
    vec4 before = seen(NORMAL);
    vec4 after = seen(TANGENT);
    bool onward = UV0.y > 0.0;
    vec4 at = inFront(here, onward ? after : before);
    vec2 p = screen(at);
    vec2 come = p - screen(inFront(before, at));
    vec2 go = screen(inFront(after, at)) - p;
    vec2 own = onward ? go : come;
    vec2 other = onward ? come : go;
    own = length(own) > 1e-4 ? normalize(own) : vec2(1.0, 0.0);
    other = at == here && length(other) > 1e-4 ? normalize(other) : own;
    // Both pieces end on the same mitre; a very sharp one is cut.
    vec2 mean = length(own + other) > 0.05 ? normalize(own + other) : own;
    at.xy += vec2(-mean.y, mean.x) * UV0.x / max(dot(mean, own), 0.25) * pixel * at.w;
    ink = tint;
    POSITION = at;
}
