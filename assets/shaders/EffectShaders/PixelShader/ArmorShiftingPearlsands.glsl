// Pearly dunes that wander, with glints.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    vec2 pixel = FramePixel();
    float dune = sin(pixel.y / 1.8 + Noise(pixel / 64.0 + vec2(_ShaderTime * 0.05, 0.0)) * 9.0 + _ShaderTime * 0.8);
    vec3 sand = mix(_SecondaryColor, _Color, smoothstep(-0.4, 0.5, dune));
    return Shaded(Lightness(color), sand) + step(0.95, Hash(pixel + floor(_ShaderTime * 3.0))) * 0.35;
}
