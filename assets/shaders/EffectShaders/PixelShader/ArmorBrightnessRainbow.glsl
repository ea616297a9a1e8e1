// Every colour at full strength.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return Rainbow(Height() * 1.5) * (0.5 + 0.75 * Lightness(color));
}
