VARYING vec4 ink;

// NORMAL and TANGENT are the points before and after this one, UV0.x is how far off the line the corner lies.
vec2 screen(vec4 p) { return p.xy / max(p.w, 1e-5) / pixel; }

void MAIN()
{
    vec4 seen = VIEW_MATRIX * MODEL_MATRIX * vec4(VERTEX, 1.0);
    // Towards the eye by a part of the distance it stays at its place of the screen.
    if (PROJECTION_MATRIX[3][3] < 0.5)
        seen.xyz *= 1.0 - lift;
    vec4 here = PROJECTION_MATRIX * seen;
    vec2 p = screen(here);
    vec2 before = p - screen(MODELVIEWPROJECTION_MATRIX * vec4(NORMAL, 1.0));
    vec2 after = screen(MODELVIEWPROJECTION_MATRIX * vec4(TANGENT, 1.0)) - p;
    float lb = length(before), la = length(after);
    before = lb > 1e-4 ? before / lb : la > 1e-4 ? after / la : vec2(1.0, 0.0);
    after = la > 1e-4 ? after / la : before;
    // Both lines end on the same mitre; a very sharp one is cut.
    vec2 mean = before + after;
    mean = length(mean) > 1e-3 ? normalize(mean) : after;
    float stretch = min(1.0 / max(dot(mean, after), 0.1), 4.0);
    here.xy += vec2(-mean.y, mean.x) * UV0.x * stretch * pixel * here.w;
    ink = COLOR * tint;
    POSITION = here;
}
