// A ball of force: clear in the middle, bright at its edge, with ripples that run outwards.
#include "dye.glsl"

void main() {
    vec4 texel = SampleMain(vUv);
    vec2 size = max(_SourceRect.zw, vec2(1.0)) / 2.0;
    vec2 place = (FramePixel() + 0.5) / size * 2.0 - 1.0;
    float reach = length(place);
    float ripple = sin(reach * 14.0 - _ShaderTime * 4.0 + texel.r * 6.0) * 0.5 + 0.5;
    float shell = pow(min(reach, 1.0), 4.0) * smoothstep(1.0, 0.96, reach);
    float strength = shell * 0.55 + (0.05 + 0.15 * ripple * texel.r) * smoothstep(1.0, 0.9, reach);
    fragColor = vec4(_Color * strength, strength * 0.35) * vColor;
}
