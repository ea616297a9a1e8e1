#include "sprite.glsl"

void main() {
    fragColor = SampleMain(SmoothTurned(vUv)) * vColor;
}
