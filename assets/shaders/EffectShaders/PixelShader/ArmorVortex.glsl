// Green currents that turn around the middle.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel() - _SourceRect.zw / 4.0;
    float arm = sin(atan(pixel.y, pixel.x) * 3.0 + length(pixel) * 0.55 - _ShaderTime * 3.0);
    vec3 current = _Color * (0.6 + Lightness(color) * 1.3);
    return vec4(current + _SecondaryColor * vec3(0.2, 0.7, 0.55) * smoothstep(0.45, 1.0, arm), 0.7);
}
