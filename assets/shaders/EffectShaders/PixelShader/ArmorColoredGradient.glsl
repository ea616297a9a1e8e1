// From one colour at the top to another at the bottom.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    return Colored(color, Gradient());
}
