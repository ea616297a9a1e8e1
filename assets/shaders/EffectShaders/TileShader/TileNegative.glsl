#include "paint.glsl"

vec3 Paint(vec3 color) {
    return 1.0 - color;
}
