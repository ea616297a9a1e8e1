// Clear jelly with slow lumps in it.
#include "dye.glsl"

void main() {
    vec4 texel = SampleMain(vUv);
    vec2 pixel = FramePixel();
    float lump = Noise(pixel / 60.0 + vec2(sin(_ShaderTime * 0.314), _ShaderTime * 0.05));
    float light = texel.a > 0.0 ? Lightness(texel.rgb / texel.a) : 0.0;
    vec3 jelly = mix(_SecondaryColor, _Color, clamp(light * 0.9 + (lump - 0.5) * 1.1, 0.0, 1.0));
    fragColor = vec4(clamp(jelly, 0.0, 1.0) * texel.a, texel.a) * vColor * 0.9;
}
