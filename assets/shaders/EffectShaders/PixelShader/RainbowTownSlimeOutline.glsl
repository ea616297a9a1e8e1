// The same with a bright rim, for a slime that is pointed at.
#include "rainbowgel.glsl"

void main() {
    vec4 color = SampleMain(vUv);
    vec2 texel = 2.0 / vec2(textureSize(_MainTex, 0));
    float inside = SampleMain(vUv + vec2(texel.x, 0.0)).a * SampleMain(vUv - vec2(texel.x, 0.0)).a *
                   SampleMain(vUv + vec2(0.0, texel.y)).a * SampleMain(vUv - vec2(0.0, texel.y)).a;
    vec4 rim = vec4(1.0, 0.9, 0.3, 1.0) * color.a;
    fragColor = mix(rim, RainbowGel(color), step(0.5, inside)) * vColor;
}
