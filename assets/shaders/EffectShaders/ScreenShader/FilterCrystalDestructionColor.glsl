// All takes on the colour of a breaking crystal.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    Show(mix(color, _Color * Brightness(color), 0.6 * _Intensity));
}
