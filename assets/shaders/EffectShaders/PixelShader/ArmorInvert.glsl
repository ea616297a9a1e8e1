// Every colour turned into its opposite.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return 1.0 - color;
}
