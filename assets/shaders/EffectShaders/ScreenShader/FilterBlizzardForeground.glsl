// Veils of snow over the world.
#include "filter.glsl"

void main() {
    ShowVeiled(vec2(3000.0, 620.0));
}
