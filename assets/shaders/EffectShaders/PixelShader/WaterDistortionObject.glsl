// Stamps a source of waves into the wave buffer: a direction around one half in red and green, a strength in blue.
#include "sprite.glsl"

// A body in the liquid stirs it little by little, so that other waves can pass through.
const float kStirring = 0.08;

void main() {
    vec4 stamp = SampleMain(vUv);
    fragColor = vColor * stamp.a;

    // Only the shapes of ripples have no blue. A ripple runs to all sides, and its push tells how strong it is.
    if (stamp.b < 0.5 * stamp.a) {
        vec2 still = vec2(0.5) * fragColor.a;
        fragColor.b = sqrt(2.0 * length(fragColor.rg - still));
        fragColor.rg = still;
    } else {
        fragColor *= kStirring;
    }
}
