// Greys, much lighter or darker as the tint is.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return vec3(Lightness(color) * 1.25) * pow(max(_Color, 0.0), vec3(2.5));
}
