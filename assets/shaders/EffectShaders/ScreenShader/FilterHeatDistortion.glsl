// Air that wavers as it rises. Rows of art move sideways by whole pixels of it, or things would look cracked.
#include "filter.glsl"

void main() {
    const float kArtPixel = 2.0;
    float row = floor(WorldPoint().y / kArtPixel) * kArtPixel;
    vec2 at = vec2(WorldPoint().x / 400.0, row / 24.0 + _ShaderTime * 1.5);
    float waver = (Noise(at, 60.0) - 0.5) * _Intensity * _Opacity;
    fragColor = vec4(Picture(vec2(round(waver * 0.8) * kArtPixel, 0.0)), texture(_MainTex, vUv).a);
}
