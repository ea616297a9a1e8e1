// The sprite in coloured light.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return color * _Color;
}
