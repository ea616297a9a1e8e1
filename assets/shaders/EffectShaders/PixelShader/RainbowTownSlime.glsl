// Gel in which the colours of the rainbow drift downwards.
#include "rainbowgel.glsl"

void main() {
    fragColor = RainbowGel(SampleMain(vUv)) * vColor;
}
