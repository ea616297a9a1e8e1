// A sprite with a bright rim, for what is pointed at.
#include "rim.glsl"

void main() {
    fragColor = Rimmed(SampleMain(vUv)) * vColor;
}
