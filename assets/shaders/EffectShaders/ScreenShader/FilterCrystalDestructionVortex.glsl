// The picture twists about a breaking crystal.
#include "filter.glsl"

void main() {
    vec2 away = WorldPoint() - _TargetPosition;
    float twist = 0.2 * _Intensity * _Opacity * (1.0 + _Progress) * (1.0 - smoothstep(0.0, 400.0, length(away)));
    fragColor = vec4(Picture(mat2(cos(twist), sin(twist), -sin(twist), cos(twist)) * away - away), 1.0);
}
