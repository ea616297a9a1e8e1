// The outlines of everything, on black.
#include "filter.glsl"

void main() {
    vec3 across = Picture(vec2(1, 0)) - Picture(vec2(-1, 0));
    vec3 down = Picture(vec2(0, 1)) - Picture(vec2(0, -1));
    Show(sqrt(across * across + down * down) * 2.0);
}
