// Takes as much of the picture away as the sprite is bright.
#include "sprite.glsl"

void main() {
    vec4 color = SampleMain(vUv) * vColor;
    fragColor = vec4(0.0, 0.0, 0.0, max(color.r, max(color.g, color.b)));
}
