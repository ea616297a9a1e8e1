// Slime that runs down in thick drops.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    vec2 pixel = SheetPixel();
    float drop = Blots(vec2(pixel.x / 2.5, pixel.y / 6.0 - _ShaderTime * 0.9));
    return Shaded(Lightness(color) + 0.05, mix(_SecondaryColor, _Color, smoothstep(0.42, 0.58, drop)));
}
