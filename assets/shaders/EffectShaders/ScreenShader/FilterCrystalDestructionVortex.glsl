// The picture twists about a breaking crystal.
#include "filter.glsl"

void main() {
    vec2 away = WorldPoint() - _TargetPosition;
    float twist = _Intensity * _Opacity * (1.0 - smoothstep(0.0, 600.0, length(away))) * sin(_Progress * 3.0);
    fragColor = vec4(Picture(mat2(cos(twist), sin(twist), -sin(twist), cos(twist)) * away - away), 1.0);
}
