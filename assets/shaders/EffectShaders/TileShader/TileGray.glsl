#include "paint.glsl"

vec3 Paint(vec3 color) {
    return vec3(sqrt(Lightness(color)) * 0.68);
}
