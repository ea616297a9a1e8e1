#include "leaves.glsl"

vec3 Paint(vec3 color) {
    return OnLeaves(color, 28.0);
}
