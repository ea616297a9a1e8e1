// The same with a bright rim, for a slime that is pointed at.
#include "rainbowgel.glsl"
#include "rim.glsl"

void main() {
    fragColor = Rimmed(RainbowGel(SampleMain(vUv))) * vColor;
}
