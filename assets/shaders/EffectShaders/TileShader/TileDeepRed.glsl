#include "paint.glsl"

vec3 Paint(vec3 color) {
    return Deep(color, 0.0);
}
