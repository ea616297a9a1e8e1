// Clear gel with a crystal's facets in it, which catch the light in turn.
#include "sprite.glsl"

uniform vec4 _ImageSize0;
uniform vec4 _SourceRect;
uniform vec4 _TextureRect;
uniform float _ShaderTime;

vec2 Jitter(vec2 cell) {
    return fract(sin(vec2(dot(cell, vec2(127.1, 311.7)), dot(cell, vec2(269.5, 183.3)))) * 43758.5453);
}

// How near a point is to the border of its facet, and a number of the facet's own.
vec2 Facet(vec2 point) {
    vec2 cell = floor(point);
    float nearest = 8.0;
    float second = 8.0;
    float tone = 0.0;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) {
            vec2 at = cell + vec2(x, y);
            float distance = length(at + Jitter(at) - point);
            if (distance < nearest) {
                second = nearest;
                nearest = distance;
                tone = Jitter(at + 7.0).x;
            } else {
                second = min(second, distance);
            }
        }
    }
    return vec2(second - nearest, tone);
}

void main() {
    vec4 color = SampleMain(vUv);
    vec2 place = (vec2(vUv.x, 1.0 - vUv.y) - _TextureRect.xy) / max(_TextureRect.zw, vec2(0.0001));
    vec2 pixel = floor((place * _ImageSize0.xy - _SourceRect.xy) / 2.0);
    vec2 facet = Facet(pixel / 13.0);
    float shine = 0.5 + 0.5 * sin(_ShaderTime * 1.2566 + facet.y * 6.2832);
    vec3 tint = mix(vec3(0.4, 0.7, 1.0), vec3(1.0, 0.5, 0.95), facet.y);
    float border = 1.0 - step(0.12, facet.x);
    float brightness = dot(color.rgb, vec3(0.3, 0.5, 0.2));
    // Lines and glints are on the surface; between them one looks into her.
    float clarity = smoothstep(0.2, 0.4, brightness) * (1.0 - smoothstep(0.8, 0.95, brightness));
    vec3 light = mix(color.rgb, color.rgb * tint * 1.3, 0.25) + tint * clarity * (0.1 * shine + 0.12 * border);
    float cover = mix(1.0, 0.76, clarity);
    fragColor = vec4(min(light, vec3(color.a)), color.a) * cover * vColor;
}
