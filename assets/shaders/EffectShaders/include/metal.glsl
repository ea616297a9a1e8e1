// Polished metal: what faces the light around the wearer shines.
#include "recolour.glsl"

uniform vec3 _LightSource;

// The highlight on a surface that bulges where the sprite gets lighter.
float Shine(vec3 color) {
    vec2 reach = 2.0 / vec2(textureSize(_MainTex, 0));
    float slopeX = Lightness(SampleMain(vUv + vec2(reach.x, 0.0)).rgb) - Lightness(SampleMain(vUv - vec2(reach.x, 0.0)).rgb);
    float slopeY = Lightness(SampleMain(vUv - vec2(0.0, reach.y)).rgb) - Lightness(SampleMain(vUv + vec2(0.0, reach.y)).rgb);
    vec3 surface = normalize(vec3(-slopeX * 2.0, -slopeY * 2.0, 1.0));
    return pow(max(dot(surface, _LightSource), 0.0), 3.0);
}

vec3 Metal(vec3 color, vec3 tint) {
    float light = smoothstep(0.1, 0.85, Lightness(color));
    return tint * (0.12 + light * 0.8) + (0.25 + tint * 0.5) * Shine(color);
}
