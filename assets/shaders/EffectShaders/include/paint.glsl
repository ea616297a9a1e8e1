// Paint recolours a sprite and keeps its shading.
#include "sprite.glsl"

float Lightness(vec3 color) {
    return dot(color, vec3(0.3, 0.55, 0.15));
}

// Hue, saturation and lightness, each from 0 to 1.
vec3 ToHsl(vec3 color) {
    float high = max(color.r, max(color.g, color.b));
    float low = min(color.r, min(color.g, color.b));
    float range = high - low;
    if (range < 0.0001) {
        return vec3(0.0, 0.0, high);
    }
    float sixths = high == color.r ? (color.g - color.b) / range
                 : high == color.g ? (color.b - color.r) / range + 2.0
                                   : (color.r - color.g) / range + 4.0;
    return vec3(fract(sixths / 6.0), range / (1.0 - abs(high + low - 1.0)), (high + low) / 2.0);
}

vec3 PureHue(float degrees) {
    return clamp(abs(mod(degrees / 60.0 + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0, 0.0, 1.0);
}

// Runs from black through the paint to a pale highlight as the sprite gets lighter.
vec3 Shaded(vec3 color, vec3 paint) {
    float light = sqrt(Lightness(color));
    return mix(paint * min(light * 1.15, 1.0), vec3(1.0), smoothstep(0.75, 1.3, light));
}

vec3 Plain(vec3 color, float degrees) {
    return Shaded(color, mix(vec3(0.9), PureHue(degrees), 0.6));
}

vec3 Deep(vec3 color, float degrees) {
    return Shaded(color, PureHue(degrees));
}

// Each pass defines this. Both colours have straight alpha.
vec3 Paint(vec3 color);

void main() {
    vec4 texel = SampleMain(vUv);
    vec3 color = texel.a > 0.0 ? min(texel.rgb / texel.a, 1.0) : vec3(0.0);
    fragColor = vec4(Paint(color) * texel.a, texel.a) * vColor;
}
