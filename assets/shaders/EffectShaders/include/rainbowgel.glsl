#include "sprite.glsl"

uniform vec4 _ImageSize0;
uniform vec4 _SourceRect;
uniform vec4 _TextureRect;
uniform float _ShaderTime;

// The colour of gel at this place in its frame. What is darker than its light parts stays darker.
vec4 RainbowGel(vec4 color) {
    vec2 place = (vec2(vUv.x, 1.0 - vUv.y) - _TextureRect.xy) / max(_TextureRect.zw, vec2(0.0001));
    vec2 pixel = floor((place * _ImageSize0.xy - _SourceRect.xy) / 2.0);
    float hue = pixel.y / 24.0 + pixel.x / 60.0 - _ShaderTime * 0.25;
    vec3 rainbow = clamp(abs(fract(hue + vec3(0.0, 2.0, 1.0) / 3.0) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
    float brightness = dot(color.rgb, vec3(0.3, 0.5, 0.2));
    float tinted = smoothstep(0.25, 0.5, brightness) * (1.0 - smoothstep(0.96, 1.0, brightness));
    vec3 gel = (0.35 + 0.65 * rainbow) * brightness * 1.1;
    return vec4(min(mix(color.rgb, gel, tinted * 0.85), vec3(color.a)), color.a);
}
