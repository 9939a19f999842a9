VARYING vec3 place;
VARYING vec3 facing;
VARYING vec2 at;
VARYING vec4 baked;

// The light that a polished surface mirrors in the direction m: m is followed to the walls of the room, and the picture
// of the room is looked up in the direction in which its centre sees that point.
vec3 mirrored(vec3 m, float blur)
{
    vec3 wall = vec3(m.x > 0.0 ? roomMax.x : roomMin.x, m.y > 0.0 ? roomMax.y : roomMin.y, m.z > 0.0 ? roomMax.z : roomMin.z);
    vec3 way = (wall - place) / (abs(m) + 1e-6) * sign(m + 1e-9);
    vec3 d = normalize(place + m * max(min(way.x, min(way.y, way.z)), 0.0) - centre);
    vec2 uv = vec2(fract(atan(d.z, d.x) / 6.2831853), acos(clamp(d.y, -1.0, 1.0)) / 3.1415927);
    vec3 s = textureLod(environment, uv, 0.5 + 6.0 * blur).rgb;
    return s * s * light.y;
}

// How much sharper the picture is read than the renderer would. Seen at a grazing angle, a pixel covers a strip of the
// picture, and the renderer reads the picture as coarsely as the strip is long. Halfway between the strip's length and
// its width, veins and joints stay sharp and still do not shimmer.
float sharper(vec2 uv)
{
    vec2 size = vec2(textureSize(picture, 0));
    vec2 a = dFdx(uv) * size, b = dFdy(uv) * size;
    float aa = dot(a, a) + 1e-9, bb = dot(b, b) + 1e-9;
    return -min(0.25 * log2(max(aa, bb) / min(aa, bb)), 1.0);
}

// Keeps the light within its range. Where a triangle covers a pixel but not its middle, light is read up to half a
// pixel beside the triangle, and runs below black or past the brightest light of the room: narrow slats would sparkle.
// A drawn house has no scale: its light is in the colours themselves, which go up to 3.
vec3 inside(vec3 received)
{
    float most = light.x > 1.0 ? light.x : 4.0;
    vec3 beside = 0.5 * fwidth(received);
    return clamp(received, min(beside, 0.5 * most), max(most - beside, 0.5 * most));
}

void MAIN()
{
    vec2 uv = vec2(at.x, 1.0 - at.y);
    vec4 stone = texture(picture, uv, sharper(uv) - 0.5);
    stone *= tint;
    if (light.z > 0.5) {
        FRAGCOLOR = vec4(stone.rgb, stone.a * base.a);
    } else {
        float reflect0 = finish.x;
        float blur = finish.y;
        vec3 e = normalize(CAMERA_POSITION - place);
        vec3 n = normalize(facing);
        if (dot(n, e) < 0.0)
            n = -n;
        // Surfaces without baked light get a little light here, so that walls and floor can be told apart.
        vec3 received = baked.a > 0.5 ? inside(baked.rgb * light.x) : vec3(1.6 * (0.84 + 0.1 * n.y + 0.06 * abs(n.x)));
        vec3 L = pow(stone.rgb, vec3(2.2)) * received;
        if (finish.w > 0.0) {
            // A rough skin; its picture repeats every 25 cm.
            vec3 side = abs(n);
            vec2 skin = 4.0 * (side.y > 0.7 ? place.xz : side.x > 0.7 ? place.zy : place.xy);
            vec2 slope = vec2(texture(height, skin + vec2(0.004, 0.0)).r - texture(height, skin - vec2(0.004, 0.0)).r,
                              texture(height, skin + vec2(0.0, 0.004)).r - texture(height, skin - vec2(0.0, 0.004)).r);
            vec3 u = side.x > 0.7 ? vec3(0.0, 0.0, 1.0) : vec3(1.0, 0.0, 0.0);
            n = normalize(n - finish.w * (slope.x * u + slope.y * cross(n, u)));
            L *= 1.0 + finish.w * (slope.x + slope.y);
        }
        vec3 C = L;
        if (reflect0 > 0.0) {
            float F = reflect0 + (1.0 - reflect0) * pow(1.0 - clamp(dot(n, e), 0.0, 1.0), 5.0) * (1.0 - 0.75 * blur);
            vec3 E = mirrored(reflect(-e, n), blur);
            C = finish.z > 0.5 ? L + E * base.rgb * (0.35 + 0.65 * F) : L * (1.0 - F) + E * F;
        }
        vec3 x = clamp(C * (1.0 + C / 12.0) / (1.0 + 0.72 * C), 0.0, 1.0);
        x = pow(x, vec3(1.0 / 2.2));
        x += 0.30 * (x * x * (3.0 - 2.0 * x) - x);
        float grey = dot(x, vec3(0.30, 0.59, 0.11));
        FRAGCOLOR = vec4(grey + 1.06 * (x - grey), stone.a * base.a);
    }
    // Colours are multiplied by their alpha, so that the room behind a translucent surface stays opaque; else the page
    // below would shine through.
    if (blended)
        FRAGCOLOR.rgb *= FRAGCOLOR.a;
}
