// Fog that thins and thickens as it drifts.
#include "dye.glsl"

void main() {
    vec4 texel = SampleMain(vUv);
    vec2 pixel = FramePixel();
    float fog = Noise(pixel / 80.0 + _ShaderTime * vec2(0.06, 0.01));
    float light = texel.a > 0.0 ? Lightness(texel.rgb / texel.a) : 0.0;
    vec3 grey = mix(_SecondaryColor, _Color, clamp(light * 0.6 + fog * 0.6, 0.0, 1.0));
    fragColor = vec4(grey * texel.a, texel.a) * vColor * mix(0.45, 1.0, smoothstep(0.25, 0.7, fog));
}
