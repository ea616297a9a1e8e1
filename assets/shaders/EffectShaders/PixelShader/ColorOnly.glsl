// The sprite's shape in one colour, for outlines.
#include "sprite.glsl"

void main() {
    fragColor = SampleMain(SmoothTurned(vUv)).a * vColor;
}
