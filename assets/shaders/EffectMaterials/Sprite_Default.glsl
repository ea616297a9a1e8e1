#include "sprite.glsl"

void main() {
    fragColor = SampleMain(vUv) * vColor;
}
