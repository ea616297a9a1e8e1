// Ghostly fire around a dark core.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float fire = Blots(vec2(pixel.x / 3.0 + sin(_ShaderTime) * 0.8, pixel.y / 4.0 + _ShaderTime * 3.0));
    float burning = smoothstep(0.4, 0.75, fire + Trim() * 0.25);
    float light = Lightness(color);
    return vec4(mix(_Color * light * 0.35, _SecondaryColor * (0.5 + light), burning), 0.3 + 0.5 * burning);
}
