#include "paint.glsl"

vec3 Paint(vec3 color) {
    return ToHsl(color);
}
