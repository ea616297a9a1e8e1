#include "paint.glsl"

vec3 Paint(vec3 color) {
    return vec3(Lightness(color) * 0.28);
}
