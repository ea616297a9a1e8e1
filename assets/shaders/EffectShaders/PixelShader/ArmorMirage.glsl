// The air above hot sand.
#include "recolour.glsl"

vec3 Dye(vec3 color) {
    vec2 pixel = FramePixel();
    float shift = sin(pixel.y / 2.0 + _ShaderTime * 4.0) * 4.0 / float(textureSize(_MainTex, 0).x);
    vec4 left = SampleMain(vUv - vec2(shift, 0.0));
    vec4 right = SampleMain(vUv + vec2(shift, 0.0));
    return vec3(mix(color.r, left.r, left.a), color.g, mix(color.b, right.b, right.a)) * vec3(1.15, 1.05, 0.95);
}
