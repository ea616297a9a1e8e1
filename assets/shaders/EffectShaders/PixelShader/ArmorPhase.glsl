// Flickers between two places.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float band = Noise(vec2(pixel.x / 64.0, pixel.y / 40.0 - _ShaderTime * 0.3));
    float phase = smoothstep(0.35, 0.65, band + 0.2 * sin(_ShaderTime * 3.1416 + pixel.y / 2.0));
    return vec4(mix(_Color, vec3(0.75, 0.95, 1.0), phase) * (0.2 + Lightness(color)), 0.6);
}
