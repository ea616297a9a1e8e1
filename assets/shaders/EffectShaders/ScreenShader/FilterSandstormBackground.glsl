// Banks of sand before the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(3600.0, 460.0)) * vec4(0.98, 0.78, 0.9, 1.0);
}
