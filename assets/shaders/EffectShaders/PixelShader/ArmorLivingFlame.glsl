// Flames that lick upwards.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = SheetPixel();
    float flame = Blots(vec2(pixel.x / 3.0, pixel.y / 5.0 + _ShaderTime * 5.0)) * 0.6 +
                  Blots(vec2(pixel.x / 1.7, pixel.y / 2.5 + _ShaderTime * 8.0)) * 0.4;
    vec3 fire = mix(_SecondaryColor * 0.7, _Color, smoothstep(0.3, 0.7, flame));
    return vec4(Shaded(Lightness(color) * 0.6 + flame * 0.35, fire), 0.6);
}
