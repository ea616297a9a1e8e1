// Veils of snow over the world.
#include "filter.glsl"

void main() {
    Show(Veiled(vec2(260.0, 160.0)));
}
