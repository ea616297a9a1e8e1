#include "leaves.glsl"

vec3 Paint(vec3 color) {
    return OnLeaves(color, 328.0);
}
