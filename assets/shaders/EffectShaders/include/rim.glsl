#include "sprite.glsl"

// Puts a bright edge on the shaded sprite, for what is pointed at.
vec4 Rimmed(vec4 color) {
    vec2 texel = 2.0 / vec2(textureSize(_MainTex, 0));
    float inside = SampleMain(vUv + vec2(texel.x, 0.0)).a * SampleMain(vUv - vec2(texel.x, 0.0)).a *
                   SampleMain(vUv + vec2(0.0, texel.y)).a * SampleMain(vUv - vec2(0.0, texel.y)).a;
    return mix(vec4(1.0, 0.9, 0.3, 1.0) * color.a, color, step(0.5, inside));
}
