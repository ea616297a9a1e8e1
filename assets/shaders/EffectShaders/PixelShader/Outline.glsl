// Only the sprite's edge, for what is pointed at.
#include "dye.glsl"

void main() {
    vec2 reach = 2.0 / vec2(textureSize(_MainTex, 0));
    float inner = SampleMain(vUv + vec2(reach.x, 0.0)).a * SampleMain(vUv - vec2(reach.x, 0.0)).a *
                  SampleMain(vUv + vec2(0.0, reach.y)).a * SampleMain(vUv - vec2(0.0, reach.y)).a;
    fragColor = vColor * SampleMain(vUv).a * (1.0 - step(0.5, inner));
}
