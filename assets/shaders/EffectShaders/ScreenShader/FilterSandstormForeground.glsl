// Veils of sand over the world.
#include "filter.glsl"

void main() {
    ShowVeiled(vec2(2600.0, 1000.0));
}
