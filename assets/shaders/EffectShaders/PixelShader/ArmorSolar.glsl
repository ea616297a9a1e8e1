// The boiling face of a sun.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = SheetPixel();
    float boil = Blots(pixel / 3.5 + _ShaderTime * vec2(0.5, 0.8)) * 0.6 + Blots(pixel / 1.8 - _ShaderTime) * 0.4;
    vec3 face = mix(_Color, _SecondaryColor, smoothstep(0.35, 0.7, boil));
    return vec4(face * (0.35 + Lightness(color)) + smoothstep(0.68, 0.85, boil) * 0.5, 0.8);
}
