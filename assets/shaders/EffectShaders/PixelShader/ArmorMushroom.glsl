// The deep blue glow of a mushroom cave.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    float light = Lightness(color);
    return vec4(_Color * (0.35 + light * 1.1) + vec3(0.5, 0.8, 0.3) * smoothstep(0.5, 0.9, light), 0.8);
}
