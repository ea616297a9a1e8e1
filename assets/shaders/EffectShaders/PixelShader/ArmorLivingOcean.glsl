// Waves that roll over it, with foam on their crests.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = SheetPixel();
    float wave = sin(pixel.y / 2.2 + sin(pixel.x / 3.0 + _ShaderTime * 1.5) * 1.4 - _ShaderTime * 3.0);
    vec3 water = mix(vec3(0.0, 0.2, 0.7), vec3(0.1, 0.75, 0.95), wave * 0.5 + 0.5);
    return vec4(Shaded(Lightness(color), water) + step(0.93, wave) * 0.35, 0.3);
}
