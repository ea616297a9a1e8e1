// Drains the colour by as much as the graves have taken over.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    Show(mix(color, vec3(0.95, 1.0, 1.05) * Brightness(color), clamp(0.7 * _Progress * _Intensity, 0.0, 0.8)));
}
