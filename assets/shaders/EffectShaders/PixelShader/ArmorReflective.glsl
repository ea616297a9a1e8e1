// Its own colours, polished.
#include "metal.glsl"

vec3 Dye(vec3 color) {
    return mix(color, Metal(color, vec3(0.8)), 0.3) + Shine(color) * 0.45;
}
