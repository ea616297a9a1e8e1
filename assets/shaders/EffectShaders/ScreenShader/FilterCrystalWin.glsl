// A bright ring runs out from a crystal that has held.
#include "filter.glsl"

void main() {
    vec2 away = WorldPoint() - _TargetPosition;
    float ring = 1.0 - smoothstep(0.0, 120.0, abs(length(away) - 2000.0 * _Progress));
    Show(Picture(away / max(length(away), 1.0) * ring * -24.0) + 0.3 * ring);
}
