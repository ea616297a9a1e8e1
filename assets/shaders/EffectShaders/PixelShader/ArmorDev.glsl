// Code that runs down it.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = SheetPixel();
    float fall = fract(pixel.y / 14.0 - _ShaderTime * (0.5 + Hash(vec2(pixel.x, 3.0))) + Hash(vec2(pixel.x, 9.0)));
    return vec4(vec3(0.1, 1.0, 0.4) * (0.15 + fall * fall) * (0.4 + Lightness(color)), 0.6);
}
