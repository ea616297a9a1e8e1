// Air that wavers as it rises.
#include "filter.glsl"

void main() {
    vec2 at = WorldPoint() / 48.0 + vec2(0.0, _ShaderTime * 1.5);
    vec2 waver = vec2(Noise(at, 60.0), Noise(at + 17.0, 60.0)) - 0.5;
    fragColor = vec4(Picture(waver * _Intensity * _Opacity), texture(_MainTex, vUv).a);
}
