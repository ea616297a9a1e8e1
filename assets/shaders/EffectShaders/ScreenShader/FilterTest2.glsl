// Large square pixels.
#include "filter.glsl"

void main() {
    vec2 cells = _ScreenResolution / 8.0;
    Show(texture(_MainTex, (floor(vUv * cells) + 0.5) / cells).rgb);
}
