// Sand that hides the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(520.0, 130.0), 30.0);
}
