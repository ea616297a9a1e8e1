// Veils of snow over the world.
#include "filter.glsl"

void main() {
    float gusts = Gusts(WorldPoint(), vec2(260.0, 160.0));
    vec3 color = Picture(vec2(0));
    vec3 haze = mix(_SecondaryColor, _Color, gusts) * min(0.15 + 1.3 * Brightness(color), 0.9);
    Show(mix(color, haze, clamp(_Intensity * (0.3 + 1.3 * gusts), 0.0, 0.9)));
}
