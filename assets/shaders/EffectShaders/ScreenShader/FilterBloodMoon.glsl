// Shifts dim light toward the colour, and leaves bright light alone.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    float level = Brightness(color);
    Show(color + _Color * 0.35 * level * (1.0 - level));
}
