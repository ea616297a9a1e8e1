// Metal that a coloured sheen runs over. The tint holds the sheen's speed, how much of the sprite shows through it and
// how strong it is.
#include "dye.glsl"

uniform float _Opacity;

void main() {
    vec4 texel = SampleMain(vUv);
    vec2 pixel = FramePixel();
    float light = Lightness(texel.rgb);
    float sheen = (pixel.x + pixel.y) / 24.0 + light * _Color.y + _ShaderTime * _Color.x + _Opacity;
    vec3 tint = Rainbow(sheen) * (0.3 * texel.a + light);
    fragColor = vec4(min(mix(texel.rgb, tint, _Color.z), vec3(texel.a)), texel.a) * vColor;
}
