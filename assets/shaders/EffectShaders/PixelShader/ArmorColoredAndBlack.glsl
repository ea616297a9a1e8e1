// Black, edged in the colour.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return AndBlack(color, Colored(color, _Color));
}
