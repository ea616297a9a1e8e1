// Bubbles that rise and burst.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    vec2 cell = vec2(floor(pixel.x / 4.0), floor(pixel.y / 4.0 + _ShaderTime * 1.6));
    vec2 inside = vec2(pixel.x, pixel.y + _ShaderTime * 6.4) - cell * 4.0 - 2.0;
    float bubble = step(0.55, Hash(cell)) * step(length(inside), 1.6);
    float light = Lightness(color);
    return vec4(_Color * (light * 1.25 + 0.12 + bubble * 0.5), 0.45);
}
