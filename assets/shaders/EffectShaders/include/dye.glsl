// What the dyes share. They work on colours with straight alpha and keep the sprite's shading.
#include "noise.glsl"
#include "sprite.glsl"

uniform sampler2D _SecondaryTex;
uniform vec3 _Color;
uniform vec3 _SecondaryColor;
uniform float _Saturation;
uniform float _ShaderTime;
uniform vec4 _SourceRect;
uniform vec4 _TextureRect;

const vec3 kSilver = vec3(0.86, 0.9, 0.97);

float Lightness(vec3 color) {
    return dot(color, vec3(0.35, 0.45, 0.2));
}

vec3 Rainbow(float hue) {
    return clamp(abs(fract(hue + vec3(0.0, 2.0, 1.0) / 3.0) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
}

// Runs from black through the tint to a pale highlight as the sprite gets lighter.
vec3 Shaded(float light, vec3 tint) {
    return mix(tint * min(light * 1.9, 1.15), vec3(1.0), smoothstep(0.65, 1.1, light) * 0.6);
}

// The same with the strength that the dye asks for, and never flat in between, for a single colour has no pattern to
// show the sprite's shape. Blue itself is so dark that its highlight begins earlier than that of yellow.
vec3 Colored(vec3 color, vec3 tint) {
    float light = Lightness(color);
    float dark = 1.0 - min(light, 1.0);
    float glare = Lightness(tint) / max(max(tint.r, tint.g), max(tint.b, 0.01));
    vec3 shaded = mix(tint * (1.0 - dark * dark) * 1.1, vec3(1.0), smoothstep(0.2 + 0.5 * glare, 1.05, light) * 0.55);
    return max(mix(vec3(light), shaded, _Saturation), 0.0);
}

// The art pixel of the sheet, from its top left.
vec2 SheetPixel() {
    vec2 place = vec2(vUv.x, 1.0 - vUv.y) - _TextureRect.xy;
    return floor(place * vec2(textureSize(_MainTex, 0)) / 2.0);
}

// The art pixel of the frame that is drawn.
vec2 FramePixel() {
    return SheetPixel() - floor(_SourceRect.xy / 2.0);
}

// How far down its frame a piece of armour is, for dyes that are not told which frame they colour.
float Height() {
    return fract(SheetPixel().y / 28.0);
}

// 1 on the pixels just within the sprite's outline.
float Trim() {
    vec2 reach = 4.0 / vec2(textureSize(_MainTex, 0));
    float inner = SampleMain(vUv + vec2(reach.x, 0.0)).a * SampleMain(vUv - vec2(reach.x, 0.0)).a *
                  SampleMain(vUv + vec2(0.0, reach.y)).a * SampleMain(vUv - vec2(0.0, reach.y)).a;
    return 1.0 - step(0.5, inner);
}

vec3 AndBlack(vec3 color, vec3 dyed) {
    return mix(vec3(Lightness(color) * 0.28), dyed, Trim());
}

vec3 AndSilver(vec3 color, vec3 dyed) {
    return mix(dyed, Shaded(Lightness(color) + 0.15, kSilver), Trim());
}

vec3 Gradient() {
    return mix(_Color, _SecondaryColor, smoothstep(0.3, 0.95, Height()));
}

// The noise picture that some dyes bring along, which repeats.
float Noise(vec2 at) {
    return texture(_SecondaryTex, fract(at)).r;
}

// What shines by itself is not wholly dark at night.
vec4 Glowing(vec3 color, float alpha, float glow) {
    vec3 light = max(vColor.rgb, vec3(glow * vColor.a));
    return vec4(min(color, 1.0) * alpha * light, alpha * vColor.a);
}

// Whether this pixel twinkles now.
float Star(vec2 pixel, float share, float speed) {
    float seed = Hash(pixel);
    return step(1.0 - share, seed) * (0.5 + 0.5 * sin(_ShaderTime * speed + seed * 6000.0));
}
