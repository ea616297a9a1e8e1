// A faded, grainy print with dark corners.
#include "filter.glsl"

void main() {
    vec3 color = Picture(vec2(0));
    float level = Brightness(color);
    vec3 print = mix(color, vec3(level), 0.15 + _Progress) + _Color * level * 0.5;
    float grain = 0.94 + 0.12 * Noise(vUv * _ScreenResolution / 3.0, 512.0);
    Show(print * grain * (1.0 - 0.5 * _Intensity * dot(vUv - 0.5, vUv - 0.5)));
}
