// Stamps a source of waves into the wave buffer: a direction around one half in red and green, a strength in blue.
#include "sprite.glsl"

void main() {
    fragColor = vColor * SampleMain(vUv).a;
}
