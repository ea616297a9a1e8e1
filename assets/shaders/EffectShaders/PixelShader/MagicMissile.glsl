// The ribbon of a steered missile: noise eats into its shape, more so the older it is.
#include "ribbon.glsl"

void main() {
    float shape = texture(_SecondaryTex, vec2(clamp(vUv.x, 0.01, 0.99), vUv.y)).r;
    float erosion = Stream(_ThirdTex, 1.5, _Saturation * 0.5);
    float strength = clamp(shape * _Opacity - erosion * (0.35 + 1.4 * vUv.x), 0.0, 1.0);
    fragColor = vec4(RibbonColour(), 1.0) * vColor * (strength * Stretch());
}
