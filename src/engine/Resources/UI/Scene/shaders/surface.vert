VARYING vec3 place;
VARYING vec3 facing;
VARYING vec2 at;
VARYING vec4 baked;

void MAIN()
{
    place = (MODEL_MATRIX * vec4(VERTEX, 1.0)).xyz;
    facing = NORMAL_MATRIX * NORMAL;
    at = UV0 * placement.xy + placement.zw;
    baked = COLOR;
    POSITION = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
}
