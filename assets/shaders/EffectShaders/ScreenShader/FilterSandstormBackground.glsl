// Banks of sand before the backdrop. They dim the clouds and the sun too.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(3600.0, 460.0)) * 1.35 * vec4(0.98, 0.78, 0.9, 1.0);
}
