// Two colours, edged in silver.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return AndSilver(color, Colored(color, Gradient()));
}
