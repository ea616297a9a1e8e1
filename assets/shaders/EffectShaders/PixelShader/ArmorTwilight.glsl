// A window on a night sky that stays where it is while one moves.
#include "glow.glsl"

uniform vec2 _TargetPosition;
uniform float _Direction;

vec4 Glow(vec3 color) {
    vec2 place = (_TargetPosition + FramePixel() * 2.0 * vec2(_Direction < 0.0 ? -1.0 : 1.0, 1.0)) / 2.0;
    float mist = Noise(place / 90.0);
    float light = Lightness(color);
    vec3 sky = mix(vec3(0.06, 0.02, 0.2), _Color, smoothstep(0.3, 0.8, mist)) * (0.45 + light);
    return vec4(sky + step(0.965, Hash(floor(place))) * vec3(0.8, 0.75, 1.0), 0.5);
}
