// A dye that also shines by itself.
#include "dye.glsl"

// Each pass defines this: the colour, with straight alpha, and how much of it is seen in the dark.
vec4 Glow(vec3 color);

void main() {
    vec4 texel = SampleMain(vUv);
    vec4 dyed = Glow(texel.a > 0.0 ? min(texel.rgb / texel.a, 1.0) : vec3(0.0));
    fragColor = Glowing(max(dyed.rgb, 0.0), texel.a, dyed.a);
}
