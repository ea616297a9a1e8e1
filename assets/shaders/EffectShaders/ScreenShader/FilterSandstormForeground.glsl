// Veils of sand over the world.
#include "filter.glsl"

void main() {
    Show(Veiled(vec2(2600.0, 1000.0)));
}
