// A cold light that darkens with the distance from its source.
#include "filter.glsl"

void main() {
    vec2 away = WorldPoint() - _TargetPosition;
    vec3 color = Picture(vec2(0));
    float far = smoothstep(300.0, 1400.0, length(away));
    Show(mix(color, vec3(0.55, 0.9, 0.85) * Brightness(color), 0.25 + 0.4 * far) * (1.0 - 0.35 * far));
}
