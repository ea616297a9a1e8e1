#include "paint.glsl"

vec3 Paint(vec3 color) {
    return Plain(color, 85.0);
}
