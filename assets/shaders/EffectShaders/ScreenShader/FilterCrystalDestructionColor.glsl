// The glare of a breaking crystal spreads from it.
#include "filter.glsl"

void main() {
    vec2 away = WorldPoint() - _TargetPosition;
    vec3 color = Picture(vec2(0));
    float glare = 1.0 - smoothstep(0.0, 200.0 + 1800.0 * _Progress, length(away));
    Show(mix(color, _Color * (0.3 + Brightness(color)), clamp(glare * _Intensity, 0.0, 1.0)));
}
