#include "paint.glsl"

vec3 Paint(vec3 color) {
    return Shaded(color, vec3(0.62, 0.42, 0.27));
}
