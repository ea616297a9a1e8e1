// Banks of snow before the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(2048.0, 1400.0));
}
