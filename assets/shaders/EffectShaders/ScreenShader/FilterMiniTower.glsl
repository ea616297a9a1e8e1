// A monolith's gentler wash.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    Show(mix(color, _Color * (0.05 + 1.2 * Brightness(color)), 0.5));
}
