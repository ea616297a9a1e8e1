// Wings that shimmer through the rainbow from the shoulder to the tip.
#include "sprite.glsl"

uniform vec4 _ImageSize0;
uniform vec4 _SourceRect;
uniform vec4 _TextureRect;
uniform float _ShaderTime;

vec3 Rainbow(float hue) {
    return clamp(abs(fract(hue + vec3(0.0, 2.0, 1.0) / 3.0) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
}

void main() {
    vec4 color = SampleMain(vUv);
    vec2 place = (vec2(vUv.x, 1.0 - vUv.y) - _TextureRect.xy) / max(_TextureRect.zw, vec2(0.0001));
    vec2 pixel = floor(place * _ImageSize0.xy - _SourceRect.xy);
    vec2 half_size = max(_SourceRect.zw, vec2(1.0)) * 0.5;
    float reach = length((pixel - half_size) / half_size);
    vec3 tint = Rainbow(reach * 0.55 - _ShaderTime * 0.5);
    float brightness = dot(color.rgb, vec3(0.3, 0.5, 0.2));
    vec3 shimmer = mix(color.rgb, tint * (0.35 * color.a + brightness * 0.9), 0.55);
    fragColor = vec4(min(shimmer, vec3(color.a)), color.a * 0.75) * vColor;
}
