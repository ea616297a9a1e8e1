// A rainbow that never stops.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = SheetPixel();
    float hue = pixel.y / 36.0 + sin(pixel.x / 5.0 + _ShaderTime * 2.0) * 0.06 - _ShaderTime * 0.4;
    return vec4(Shaded(Lightness(color), Rainbow(hue) * 0.9 + 0.1), 0.35);
}
