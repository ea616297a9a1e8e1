// A dark rainbow that drifts across black.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    vec2 pixel = SheetPixel();
    float hue = pixel.y / 28.0 + pixel.x / 40.0 - _ShaderTime / 2.5;
    float light = Lightness(color);
    return mix(vec3(0.04, 0.03, 0.1), Rainbow(hue), smoothstep(0.3, 0.8, light) * 0.75) * (0.35 + light);
}
