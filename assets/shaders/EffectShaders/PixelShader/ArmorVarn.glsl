// Black, with embers that crawl over it.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float crack = abs(Blots(pixel / 4.0 + vec2(_ShaderTime * 0.25, 0.0)) - 0.5);
    float ember = 1.0 - smoothstep(0.02, 0.09, crack);
    return vec4(_Color * Lightness(color) * 3.0 + vec3(1.0, 0.75, 0.15) * ember, ember);
}
