// Banks of snow before the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(3000.0, 620.0));
}
