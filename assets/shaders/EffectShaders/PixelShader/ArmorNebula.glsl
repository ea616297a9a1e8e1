// Pink clouds with young stars in them.
#include "glow.glsl"

vec4 Glow(vec3 color) {
    vec2 pixel = FramePixel();
    float cloud = Noise(pixel / 70.0 + _ShaderTime * vec2(0.03, 0.02));
    vec3 gas = mix(vec3(0.18, 0.0, 0.3), _Color, smoothstep(0.3, 0.75, cloud));
    return vec4(gas * (0.4 + Lightness(color)) + _SecondaryColor * Star(pixel, 0.05, 3.0), 0.7);
}
