// Washes the picture in the colour of a celestial pillar.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    Show(mix(color, _Color * (0.15 + 1.2 * Brightness(color)), 0.8));
}
