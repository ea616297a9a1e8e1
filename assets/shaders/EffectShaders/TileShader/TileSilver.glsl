#include "paint.glsl"

vec3 Paint(vec3 color) {
    return vec3(pow(Lightness(color), 0.35));
}
