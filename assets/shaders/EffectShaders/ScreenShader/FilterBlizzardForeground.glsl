// Veils of snow over the world.
#include "filter.glsl"

void main() {
    ShowVeiled(vec2(2048.0, 1400.0));
}
