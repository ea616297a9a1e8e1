// Dark, with glowing highlights.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    float light = Lightness(color);
    return vec4(_Color * smoothstep(0.22, 0.62, light) + vec3(0.7) * smoothstep(0.6, 0.95, light) + 0.03, 0.75);
}
