// The sprite as a shell of force.
#include "dye.glsl"

void main() {
    vec4 texel = SampleMain(vUv);
    vec2 size = max(_SourceRect.zw, vec2(1.0)) / 2.0;
    vec2 place = (FramePixel() + 0.5) / size * 2.0 - 1.0;
    float ripple = sin((place.y - place.x) * 6.0 - _ShaderTime * 5.0) * 0.5 + 0.5;
    float strength = texel.a * (0.3 + 0.4 * ripple + 0.5 * Trim());
    fragColor = vec4(min(_Color * strength, 1.0), strength * 0.4) * vColor;
}
