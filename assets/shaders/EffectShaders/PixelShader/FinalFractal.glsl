// The ribbon of a blade: a bright edge on one side, and streaks that thin out towards the tail.
#include "ribbon.glsl"

void main() {
    float edge = smoothstep(0.0, 0.08, vUv.y) * smoothstep(1.0, 0.75, vUv.y);
    float streaks = Stream(_SecondaryTex, max(_ShaderSpecificData.x, 1.0) * 0.5, -1.0);
    float sharpness = max(_ShaderSpecificData.w, 0.5);
    float strength = edge * pow(vUv.y, 1.0 / sharpness) * clamp(1.6 - streaks - vUv.x, 0.0, 1.0);
    fragColor = vec4(RibbonColour(), 1.0) * vColor * strength;
}
