// The negative of the picture.
#include "filter.glsl"

void main() {
    Show(1.0 - Picture(vec2(0)));
}
