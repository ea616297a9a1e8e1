// The map of a world, drawn on paper. What nobody has seen yet shows the paper, on which sky, soil, rock and underworld
// are only hinted at.
#include "noise.glsl"

uniform sampler2D _MainTex;
uniform vec4 _ShaderSpecificData; // the corner of the world and the size of a tile, in virtual pixels; the world's width
uniform vec3 _Color;              // the rows at which soil, rock and the underworld begin

const vec3 kPaper = vec3(0.80, 0.70, 0.52);
const vec3 kInk = vec3(0.29, 0.19, 0.13);

// Whatever reads many cells does so in a loop, which has no rounds where it isn't wanted: a plain branch is paid for by
// all pixels on some machines.

struct Spot {
    vec2 place;  // in pixels of art, which keep their size while the map is enlarged
    vec2 tile;   // of the world
    vec2 middle; // the same for the middle of the pixel of art
    vec2 uv;     // of that middle
};

Spot FindSpot() {
    float scale = _ShaderSpecificData.z;
    vec2 from = vPosition - _ShaderSpecificData.xy;
    vec2 place = floor(from / 2.0);
    vec2 toMiddle = (place * 2.0 + 1.0 - from) / scale;
    vec2 uv = vUv + toMiddle * vec2(1, -1) / vec2(textureSize(_MainTex, 0));
    return Spot(place, from / scale, from / scale + toMiddle, uv);
}

bool IsKnown(vec3 color) {
    return max(color.r, max(color.g, color.b)) > 0.01;
}

// In the sky's colours nothing else is as blue.
bool IsSky(vec3 color) {
    return color.b > 0.99 && abs(color.r - 0.2 - 0.65 * (color.g - 0.16)) < 0.06;
}

// Air, and the walls behind it, have an odd green.
bool IsOpen(vec3 color) {
    return mod(floor(color.g * 63.0 + 0.5), 2.0) == 1.0;
}

vec3 CellAt(ivec2 cell) {
    return texelFetch(_MainTex, clamp(cell, ivec2(0), textureSize(_MainTex, 0) - 1), 0).rgb;
}

// Of what is neither open nor unknown.
bool IsLiquid(vec3 color) {
    bool isWater = color.b > 2.2 * max(max(color.r, color.g), 0.02);
    bool isLava = color.r > 4.2 * max(max(color.g, color.b), 0.012);
    return isWater || isLava;
}

// Unknown, open, solid or liquid.
int KindOf(vec3 color) {
    return !IsKnown(color) ? 0 : IsOpen(color) ? 1 : IsLiquid(color) ? 3 : 2;
}

bool IsRock(vec3 color) {
    return KindOf(color) == 2;
}

// Whether one of the scattered signs for a kind of ground or for liquids covers this pixel of art. Each is seven by four.
bool IsSign(vec2 place, int layer) {
    // A byte for each row, the lowest for the top one.
    highp int sign = layer == 0   ? 0x08002200  // soil: crumbs
                     : layer == 1 ? 0x0041221c  // rock: boulders
                     : layer == 2 ? 0x41221408  // the underworld: peaks
                                  : 0x00304906; // liquids: ripples
    vec2 size = layer == 0 ? vec2(19, 13) : layer == 3 ? vec2(37, 21) : vec2(23, 15);
    float row = floor(place.y / size.y);
    place.x += mod(row, 2.0) * floor(size.x / 2.0);
    vec2 cell = vec2(floor(place.x / size.x), row);
    vec2 shift = floor(vec2(Hash(cell + 7.0), Hash(cell + 19.0)) * (size - vec2(7, 4)));
    ivec2 at = ivec2(place - cell * size - shift);
    return at.x >= 0 && at.x < 7 && at.y >= 0 && at.y < 4 && Hash(cell) > 0.35 &&
           (sign >> (8 * at.y + at.x) & 1) == 1;
}

// The sky grows paler towards the ground.
vec3 Sky(float depth, vec2 place) {
    float height = clamp(depth + 0.06 * (Blots(place / vec2(90.0, 9.0)) - 0.5), 0.0, 1.0);
    return mix(vec3(0.35, 0.56, 0.80), vec3(0.70, 0.84, 0.88), floor(height * 12.0) / 12.0);
}

// What lay in the dark takes the colour of its ground, since black would hide it: pale where it is solid, deep where it is
// hollow. One ground frays into the next.
vec3 Land(vec3 color, float open, float depth, vec2 place, float scale) {
    // Water is a wash of colour, as pale as the paper lets it be. Even in the dark, liquids keep their hue.
    float water = smoothstep(1.8, 2.6, color.b / max(max(color.r, color.g), 0.02)) * (1.0 - open);
    float lava = smoothstep(3.5, 5.0, color.r / max(max(color.g, color.b), 0.012)) * (1.0 - open);
    color = mix(color, vec3(0.30, 0.60, 0.82) * color.b / 0.75, 0.6 * water);
    float blot = Blots(place / 23.0);
    color = mix(color, vec3(0.94, 0.40, 0.10) * color.r / 0.75 * (0.88 + 0.1 * floor(3.0 * blot)), lava);
    float light = max(color.r, max(color.g, color.b));
    float chip = Hash(floor((place + vec2(mod(floor(place.y / 2.0), 2.0), 0)) / vec2(3.0, 2.0)));
    float frayed = depth + 26.0 * (blot - 0.5) + 12.0 * (chip - 0.5);
    float rock = smoothstep(_Color.y - 8.0, _Color.y + 8.0, frayed);
    float underworld = smoothstep(_Color.z - 2.0, _Color.z + 14.0, frayed);
    vec3 solid = mix(mix(vec3(0.47, 0.34, 0.23), vec3(0.47, 0.44, 0.41), rock), vec3(0.47, 0.31, 0.27), underworld);
    vec3 hollow = mix(mix(vec3(0.22, 0.15, 0.12), vec3(0.17, 0.16, 0.19), rock), vec3(0.19, 0.10, 0.11), underworld);
    // So small, caves would be blots.
    hollow = mix(hollow, solid, scale < 1.0 ? 0.5 : 0.0);
    solid = mix(mix(solid, vec3(0.18, 0.32, 0.48), water), vec3(0.62, 0.24, 0.09), lava);
    vec3 ground = mix(solid, hollow, open);
    // The darkest colours are too coarse to tell a hue by.
    ground = mix(ground, color / max(light, 0.01) * mix(0.48, 0.2, open), 0.6 * smoothstep(0.1, 0.3, light));
    // From near by, in liquids and on clouds and snow, it would be noise.
    float smoothness = max(max(water, lava), smoothstep(0.6, 0.8, min(color.r, min(color.g, color.b))));
    float roughness = 0.12 * (1.0 - 0.6 * open) * (1.0 - 0.7 * smoothness) * (1.0 - 0.5 * smoothstep(6.0, 16.0, scale));
    float grain = 1.0 + (chip > 0.8 ? roughness : chip < 0.2 ? -roughness : 0.0);
    color = mix(color, vec3(dot(color, vec3(0.3, 0.5, 0.2))) * vec3(1.1, 1.0, 0.82), 0.22);
    return mix(ground, color * (1.0 - 0.25 * open), smoothstep(0.1, 0.5, light)) * grain;
}

// The sheet itself, with its grid and its signs.
vec3 Paper(vec2 tile, vec2 place, float scale) {
    float tone = 0.94 + 0.05 * floor(3.0 * (0.6 * Blots(place / 61.0) + 0.4 * Blots(place / 17.0)));
    float fibre = Hash(floor(place / vec2(5.0, 1.0)));
    tone -= fibre > 0.985 ? 0.07 : 0.0;

    float depth = tile.y + 12.0 * (Blots(vec2(place.x / 40.0, 3.0)) - 0.5) / min(scale, 1.0);
    int layer = depth < _Color.x ? -1 : depth < _Color.y ? 0 : depth < _Color.z ? 1 : 2;
    vec3 color = kPaper * tone;
    color *= layer == 0 ? vec3(0.92, 0.86, 0.80) : layer == 1 ? vec3(0.80, 0.79, 0.80) : layer == 2 ? vec3(0.78, 0.62, 0.56) : vec3(1);

    // A grid of faint dashes, as many tiles apart as there is room for.
    float tiles = 100.0 * exp2(ceil(log2(0.9 / scale)));
    vec2 toLine = mod(place, floor(tiles * scale / 2.0));
    bool isLine = (toLine.x < 1.0 && mod(place.y, 6.0) < 3.0) || (toLine.y < 1.0 && mod(place.x, 6.0) < 3.0);
    bool isSign = layer >= 0 && IsSign(place, layer);
    return mix(color, kInk, isSign ? 0.4 : isLine ? 0.2 : 0.0);
}
