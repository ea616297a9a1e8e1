// Multiplies the picture by a colour.
#include "filter.glsl"

void main() {
    Show(Picture(vec2(0)) * _Color);
}
