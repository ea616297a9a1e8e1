// Blue dust with sparks that come and go.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float dust = Noise(pixel / 60.0 - _ShaderTime * vec2(0.02, 0.03));
    vec3 shade = _Color * (0.3 + Lightness(color)) * (0.6 + 0.7 * dust);
    return vec4(shade + _SecondaryColor * Star(pixel, 0.09, 4.0), 0.7);
}
