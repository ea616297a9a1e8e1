// Nothing but black and white.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return vec3(smoothstep(0.4, 0.44, Lightness(color)) * 0.95 + 0.03);
}
