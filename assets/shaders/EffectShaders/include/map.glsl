// The map of a world, painted on paper as a cut through the land. All of it is made of pixels of art, which keep their
// size while the map is enlarged. What nobody has seen yet shows the paper, on which sky, soil, rock and underworld are
// only hinted at.
#include "noise.glsl"

uniform sampler2D _MainTex;
uniform sampler2D _SecondaryTex;  // of every few cells how many are sky, air of caves, liquid and ground
uniform sampler2D _ThirdTex;      // the colour of what is vivid there, and how many are lava
uniform vec4 _ShaderSpecificData; // the corner of the world and the size of a tile, in virtual pixels; the world's width
uniform vec3 _Color;              // the rows at which soil, rock and the underworld begin
uniform vec3 _SecondaryColor;     // the tile in the corner of these two, and the tiles along the side of their texels

const vec3 kPaper = vec3(0.80, 0.70, 0.52);
const vec3 kInk = vec3(0.29, 0.19, 0.13);
// The outermost tiles, which nobody can see.
const float kBorder = 42.0;
const float kUnderworldHeight = 200.0;

// Whatever reads many cells does so in a loop, which has no rounds where it isn't wanted: a plain branch is paid for by
// all pixels on some machines.

struct Spot {
    vec2 place;  // in pixels of art
    vec2 tile;   // of the world, in the middle of the pixel of art
    vec2 uv;     // of that middle
};

// The side of a pixel of art, in virtual pixels. From very near it is that of the world.
float Pixel() {
    return max(2.0, _ShaderSpecificData.z / 8.0);
}

Spot FindSpot() {
    float scale = _ShaderSpecificData.z;
    vec2 from = vPosition - _ShaderSpecificData.xy;
    vec2 place = floor(from / Pixel());
    vec2 toMiddle = ((place + 0.5) * Pixel() - from) / scale;
    vec2 uv = vUv + toMiddle * vec2(1, -1) / vec2(textureSize(_MainTex, 0));
    return Spot(place, from / scale + toMiddle, uv);
}

vec2 OverviewAt(vec2 tile) {
    // Beyond the outermost tiles that can be seen, it goes on as it is there.
    vec2 end = vec2(_ShaderSpecificData.w, _Color.z + kUnderworldHeight) - kBorder - 5.0;
    tile = clamp(tile, vec2(kBorder + 5.0), end) - _SecondaryColor.xy;
    vec2 uv = tile / (_SecondaryColor.z * vec2(textureSize(_SecondaryTex, 0)));
    return vec2(uv.x, 1.0 - uv.y);
}

// Which shares of the land around there are sky, air of caves, liquid and ground.
vec4 ShapeAt(vec2 tile) {
    return textureLod(_SecondaryTex, OverviewAt(tile), 0.0) * 255.0 / 240.0;
}

// The same within somewhat more than a pixel of art.
vec4 SmoothShapeAt(vec2 tile) {
    float reach = 0.5 * _SecondaryColor.z;
    return 0.25 * (ShapeAt(tile + vec2(-reach, -reach)) + ShapeAt(tile + vec2(reach, -reach)) +
                   ShapeAt(tile + vec2(-reach, reach)) + ShapeAt(tile + vec2(reach, reach)));
}

// How much of that is known. Ground counts around what is open, and where all of it is known, as it is of islands in the
// sky.
float Known(vec4 shape, vec2 tile) {
    float open = shape.x + shape.y + shape.z;
    float core = tile.y < 0.6 * _Color.x ? 0.1 : 0.8;
    return open + shape.a * max(min(12.0 * open, 1.0), smoothstep(core, core + 0.15, shape.a));
}

// All that is known ends in the same torn edge: whether the spot is inside it (0), on its inked line (1) or beyond it (2),
// where there is paper.
int EdgeAt(Spot spot, float known) {
    int edge = known < 0.5 ? 2 : 0;
    // The noise costs much, and no bite is deeper or shallower than this.
    for (int i = known > 0.18 && known < 0.98 ? 0 : 1; i < 1; i++) {
        float pixel = Pixel() / _ShaderSpecificData.z;
        // As deep at any scale.
        float depth = min(1.7 * pixel, 1.0);
        float bite = 0.45 + depth * (0.3 * Blots(spot.place / 15.0) + 0.22 * Blots(spot.place / 4.0) - 0.26);
        edge = known < bite ? 2 : 0;
        for (int side = edge == 2 ? 4 : 0; side < 4; side++) {
            vec2 way = vec2(side < 2 ? 2 * side - 1 : 0, side < 2 ? 0 : 2 * side - 5);
            vec2 beside = spot.tile + pixel * way;
            edge = Known(SmoothShapeAt(beside), beside) < bite ? 1 : edge;
        }
    }
    return edge;
}

// The corner of the sign, of that size, that is scattered over the paper nearest to a pixel of art. Some are left out.
vec2 CornerOfSign(vec2 place, vec2 apart, vec2 size) {
    float row = floor(place.y / apart.y);
    float shift = mod(row, 2.0) * floor(apart.x / 2.0);
    vec2 cell = vec2(floor((place.x + shift) / apart.x), row);
    vec2 corner = cell * apart + floor(vec2(Hash(cell + 7.0), Hash(cell + 19.0)) * (apart - size));
    return corner - vec2(Hash(cell) > 0.35 ? shift : 1000.0, 0);
}

// Whether a sign for that kind of ground covers this pixel of art. Each is seven by four.
bool IsSign(vec2 place, int layer) {
    // A byte for each row, the lowest for the top one.
    highp int sign = layer == 0   ? 0x08002200  // soil: crumbs
                     : layer == 1 ? 0x0041221c  // rock: boulders
                                  : 0x41221408; // the underworld: peaks
    ivec2 at = ivec2(place - CornerOfSign(place, layer == 0 ? vec2(19, 13) : vec2(23, 15), vec2(7, 4)));
    return at.x >= 0 && at.x < 7 && at.y >= 0 && at.y < 4 && (sign >> (8 * at.y + at.x) & 1) == 1;
}

// The same for the clouds of the sky, which are fifteen by six. No hill is so high that one would hang in it.
bool IsCloudSign(vec2 place) {
    vec2 corner = CornerOfSign(place, vec2(61, 34), vec2(15, 6));
    ivec2 at = ivec2(place - corner);
    // Two bytes for each row, the lower ones for the upper row.
    highp int rows = at.y < 2 ? 0x031800e0 : at.y < 4 ? 0x20021c04 : 0x3ffe4001;
    return at.x >= 0 && at.x < 15 && at.y >= 0 && at.y < 6 && (rows >> (16 * (at.y & 1) + at.x) & 1) == 1 &&
           (corner.y + 6.0) * Pixel() / _ShaderSpecificData.z < 0.45 * _Color.x;
}

// The sheet itself, with its grid and its signs.
vec3 Paper(Spot spot) {
    float scale = _ShaderSpecificData.z;
    float tone = 0.96 + 0.03 * floor(3.0 * (0.6 * Blots(spot.place / 61.0) + 0.4 * Blots(spot.place / 17.0)));

    float depth = spot.tile.y + 12.0 * (Blots(vec2(spot.place.x / 40.0, 3.0)) - 0.5) / min(scale, 1.0);
    int layer = depth < _Color.x ? -1 : depth < _Color.y ? 0 : depth < _Color.z ? 1 : 2;
    vec3 color = kPaper * tone;
    color *= layer == 0   ? vec3(0.92, 0.86, 0.80)
             : layer == 1 ? vec3(0.80, 0.79, 0.80)
             : layer == 2 ? vec3(0.78, 0.62, 0.56)
                          : vec3(1);

    // A grid of faint dashes, as many tiles apart as there is room for.
    float tiles = 100.0 * exp2(ceil(log2(0.9 / scale)));
    vec2 toLine = mod(spot.place, floor(tiles * scale / Pixel()));
    bool isLine = (toLine.x < 1.0 && mod(spot.place.y, 6.0) < 3.0) || (toLine.y < 1.0 && mod(spot.place.x, 6.0) < 3.0);
    bool isSign = layer < 0 ? IsCloudSign(spot.place) : IsSign(spot.place, layer);
    return mix(color, kInk, isSign ? 0.3 : isLine ? 0.16 : 0.0);
}

// The sky grows paler towards the ground.
vec3 Sky(Spot spot) {
    float height = clamp(spot.tile.y / _Color.x + 0.06 * (Blots(spot.place / vec2(90.0, 9.0)) - 0.5), 0.0, 1.0);
    return mix(vec3(0.35, 0.56, 0.80), vec3(0.70, 0.84, 0.88), floor(height * 12.0) / 12.0);
}

// How deep it is there: soil (0), rock (1) and the underworld (2), which change in a few steps along ragged lines.
float Depth(Spot spot) {
    float ragged = spot.tile.y + 14.0 * Pixel() / _ShaderSpecificData.z * (Blots(spot.place / 23.0) - 0.5);
    float depth = smoothstep(_Color.y - 8.0, _Color.y + 8.0, ragged) + smoothstep(_Color.z - 2.0, _Color.z + 14.0, ragged);
    return floor(4.0 * depth + 0.5) / 4.0;
}

vec3 Earth(float depth) {
    return depth < 1.0 ? mix(vec3(0.50, 0.36, 0.25), vec3(0.50, 0.46, 0.43), depth)
                       : mix(vec3(0.50, 0.46, 0.43), vec3(0.45, 0.33, 0.31), depth - 1.0);
}

// What is bright in the land, in the colours of paint: turf is no neon light.
vec3 Painted(vec3 color) {
    color.r = max(color.r, 0.5 * color.g);
    color *= color.g > 1.25 * max(color.r, color.b) ? 0.82 : 1.0;
    return mix(color, vec3(dot(color, vec3(0.3, 0.5, 0.2))) * vec3(1.1, 1.0, 0.82), 0.22);
}

// What lies a little way below a spot, or above it, by which shapes are shaded.
vec4 ShapeBeside(Spot spot, float way) {
    return ShapeAt(spot.tile + vec2(0, way * max(3.0, 5.0 / _ShaderSpecificData.z)));
}

// Clouds and overhanging snow are white, and blue in steps towards the air below them.
vec3 White(vec4 below) {
    return vec3(0.91, 0.91, 0.94) * mix(vec3(1), vec3(0.68, 0.78, 0.94), floor(3.0 * below.x + 0.6) / 3.0);
}

// So much of it is lava; honey counts for a half.
vec3 Liquid(float lava) {
    return lava > 0.7 ? vec3(0.87, 0.38, 0.11) : lava > 0.25 ? vec3(0.90, 0.64, 0.16) : vec3(0.18, 0.36, 0.58);
}

// Caves are dark hollows: darkest under their roof, and a little lighter towards their floor. Daylight falls into their
// mouth.
vec3 Hollow(float depth, vec4 above, vec4 below, vec3 wall, float bare, float sky) {
    vec3 color = depth < 1.0 ? mix(vec3(0.21, 0.14, 0.11), vec3(0.14, 0.14, 0.18), depth)
                             : mix(vec3(0.14, 0.14, 0.18), vec3(0.19, 0.09, 0.09), depth - 1.0);
    color = mix(wall, color * (1.0 + 0.16 * floor(3.0 * (below.a - above.a) + 0.5)), bare);
    return mix(color, 0.85 * Earth(depth), floor(4.0 * smoothstep(0.0, 0.6, sky) + 0.5) / 4.0);
}
