// One colour.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return Colored(color, _Color);
}
