// A dye that only changes colours.
#include "dye.glsl"

// Each pass defines this. Both colours have straight alpha.
vec3 Dye(vec3 color);

void main() {
    vec4 texel = SampleMain(vUv);
    vec3 color = texel.a > 0.0 ? min(texel.rgb / texel.a, 1.0) : vec3(0.0);
    fragColor = vec4(clamp(Dye(color), 0.0, 1.0) * texel.a, texel.a) * vColor;
}
