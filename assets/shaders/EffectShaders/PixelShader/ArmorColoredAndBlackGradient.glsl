// Black, edged in two colours.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return AndBlack(color, Colored(color, Gradient()));
}
