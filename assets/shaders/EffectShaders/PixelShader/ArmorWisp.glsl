// A ghost: one sees through it, and its dark lines are what glows.
#include "dye.glsl"

void main() {
    vec4 texel = SampleMain(vUv);
    float light = texel.a > 0.0 ? Lightness(texel.rgb / texel.a) : 0.0;
    vec4 ghost = Glowing(mix(_Color, _SecondaryColor, smoothstep(0.1, 0.7, light)), texel.a, 0.8);
    fragColor = vec4(ghost.rgb * 0.8, ghost.a * 0.3);
}
