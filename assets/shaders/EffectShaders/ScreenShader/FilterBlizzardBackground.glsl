// Snow that hides the backdrop.
#include "filter.glsl"

void main() {
    fragColor = Storm(vec2(340.0, 220.0), 14.0);
}
