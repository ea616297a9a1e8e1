// Light split into its colours, as on the wings of the empress.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float band = fract(length(pixel - _SourceRect.zw / 4.0) / 22.0 - _ShaderTime * 0.5);
    vec3 light = 0.35 + 0.65 * Rainbow(band);
    return vec4(light * (0.45 + Lightness(color) * 0.8) + smoothstep(0.6, 0.9, Lightness(color)) * 0.4, 0.8);
}
