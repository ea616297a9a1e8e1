// Adds a picture's light to the scene.
#include "filter.glsl"

void main() {
    fragColor = vec4(texture(_MainTex, vUv).rgb * _Color * _Opacity, 0.0);
}
