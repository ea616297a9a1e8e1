// Nothing at all, with a violet rim that breathes.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    float breath = 0.7 + 0.3 * sin(_ShaderTime * 2.0);
    return vec4(mix(vec3(0.01, 0.0, 0.03), vec3(0.55, 0.15, 0.95) * breath, Trim()), Trim());
}
