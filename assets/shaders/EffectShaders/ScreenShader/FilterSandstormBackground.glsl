// Banks of sand before the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(2600.0, 1000.0));
}
