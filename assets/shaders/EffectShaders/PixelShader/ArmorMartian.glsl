// Lit like a saucer's hull.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    float light = Lightness(color);
    vec3 hull = mix(vec3(0.0, 0.08, 0.16), vec3(0.05, 0.75, 0.95), smoothstep(0.15, 0.75, light));
    return vec4(hull + smoothstep(0.65, 0.9, light) * 0.5, 0.7);
}
