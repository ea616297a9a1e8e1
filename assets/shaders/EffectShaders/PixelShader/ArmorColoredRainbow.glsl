// Every colour from top to bottom.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return Colored(color, mix(vec3(0.4), Rainbow(Height()), 0.85));
}
