// Veils of sand over the world.
#include "filter.glsl"

void main() {
    Show(Veiled(vec2(420.0, 90.0)));
}
