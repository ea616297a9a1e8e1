// Veils of sand over the world.
#include "filter.glsl"

void main() {
    ShowVeiled(vec2(3600.0, 460.0));
}
