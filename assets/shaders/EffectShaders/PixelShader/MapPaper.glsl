// The map of a world, drawn on paper. What nobody has seen yet shows the paper, on which sky, soil, rock and underworld
// are only hinted at, up to an inked edge.
uniform sampler2D _MainTex;
uniform vec4 _ShaderSpecificData; // the corner of the world and the size of a tile, in virtual pixels; the world's width
uniform vec3 _Color;              // the rows at which soil, rock and the underworld begin

const vec3 kPaper = vec3(0.80, 0.70, 0.52);
const vec3 kInk = vec3(0.29, 0.19, 0.13);
// The outermost tiles, which nobody can see.
const float kBorder = 42.0;
// The map leaves out so many of them.
const float kMargin = 10.0;
const float kUnderworldHeight = 200.0;

float Hash(vec2 place) {
    vec3 mixed = fract(place.xyx * vec3(0.1031, 0.1030, 0.0973));
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// Soft blots, from 0 to 1.
float Blots(vec2 place) {
    vec2 cell = floor(place);
    vec2 within = smoothstep(0.0, 1.0, place - cell);
    return mix(mix(Hash(cell), Hash(cell + vec2(1, 0)), within.x),
               mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), within.x), within.y);
}

bool IsKnown(vec2 uv) {
    vec3 color = texture(_MainTex, uv).rgb;
    return max(color.r, max(color.g, color.b)) > 0.02;
}

// How near the map's known part is, from 0 to 3.
int Nearness(vec2 uv, vec2 step) {
    for (int reach = 1; reach <= 3; reach++) {
        vec2 away = step * float(reach);
        if (IsKnown(uv + vec2(away.x, 0)) || IsKnown(uv - vec2(away.x, 0)) || IsKnown(uv + vec2(0, away.y)) ||
            IsKnown(uv - vec2(0, away.y)) || IsKnown(uv + 0.7 * away) || IsKnown(uv - 0.7 * away) ||
            IsKnown(uv + vec2(0.7, -0.7) * away) || IsKnown(uv + vec2(-0.7, 0.7) * away)) {
            return 4 - reach;
        }
    }
    return 0;
}

// Whether one of the scattered signs for a kind of ground covers this pixel of art. Each is seven by four.
bool IsSign(vec2 place, int layer) {
    const int kSigns[12] = int[12](0x00, 0x22, 0x00, 0x08,  // soil: crumbs
                                   0x1c, 0x22, 0x41, 0x00,  // rock: boulders
                                   0x08, 0x14, 0x22, 0x41); // the underworld: peaks
    vec2 size = layer == 0 ? vec2(19, 13) : vec2(23, 15);
    float row = floor(place.y / size.y);
    place.x += mod(row, 2.0) * floor(size.x / 2.0);
    vec2 cell = vec2(floor(place.x / size.x), row);
    vec2 shift = floor(vec2(Hash(cell + 7.0), Hash(cell + 19.0)) * (size - vec2(7, 4)));
    ivec2 at = ivec2(place - cell * size - shift);
    return at.x >= 0 && at.x < 7 && at.y >= 0 && at.y < 4 && Hash(cell) > 0.35 &&
           (kSigns[layer * 4 + at.y] >> at.x & 1) == 1;
}

// The sky grows paler towards the ground. In its colours nothing else is as blue.
bool IsSky(vec3 color) {
    return color.b > 0.99 && abs(color.r - 0.2 - 0.65 * (color.g - 0.16)) < 0.06;
}

vec3 Sky(float depth, vec2 place) {
    float height = clamp(depth + 0.06 * (Blots(place / vec2(90.0, 9.0)) - 0.5), 0.0, 1.0);
    return mix(vec3(0.35, 0.56, 0.80), vec3(0.70, 0.84, 0.88), floor(height * 12.0) / 12.0);
}

// What lay in the dark is drawn in ink, of the ground's own colour, since black would hide it.
vec3 Land(vec3 color, float depth, vec2 place) {
    float light = max(color.r, max(color.g, color.b));
    vec3 ground = depth < _Color.y ? vec3(0.36, 0.25, 0.17) : depth < _Color.z ? vec3(0.33, 0.29, 0.26) : kInk;
    // The darkest colours are too coarse to tell a hue by.
    ground = mix(ground, color / light * 0.42, 0.6 * smoothstep(0.1, 0.3, light));
    float chip = Hash(floor((place + vec2(mod(floor(place.y / 2.0), 2.0), 0)) / vec2(3.0, 2.0)));
    float grain = chip > 0.8 ? 1.12 : chip < 0.2 ? 0.88 : 1.0;
    color = mix(color, vec3(dot(color, vec3(0.3, 0.5, 0.2))) * vec3(1.1, 1.0, 0.82), 0.22);
    return mix(ground, color, smoothstep(0.1, 0.5, light)) * grain;
}

// How much of a colour is sky: from afar, it runs into the crowns and islands before it.
float SkyIn(vec3 color) {
    return color.r > 0.2 && color.b > color.g + 0.06 ? smoothstep(0.45, 0.9, color.b) : 0.0;
}

void main() {
    float scale = _ShaderSpecificData.z;
    vec2 size = vec2(_ShaderSpecificData.w, _Color.z + kUnderworldHeight);
    // In pixels of art, which keep their size while the map is enlarged.
    vec2 place = floor((vPosition - _ShaderSpecificData.xy) / 2.0);
    vec2 tile = (vPosition - _ShaderSpecificData.xy) / scale;
    vec2 inside = clamp(tile, vec2(kBorder), size - kBorder);
    vec2 uv = vUv + (inside - tile) * vec2(1, -1) / vec2(textureSize(_MainTex, 0));

    vec2 toEdge = min(tile, size - tile) - kMargin;
    bool isEdge = min(toEdge.x, toEdge.y) * scale < 2.0;
    if (IsKnown(uv)) {
        vec3 color = texture(_MainTex, uv).rgb;
        vec3 sky = Sky(tile.y / _Color.x, place);
        float skyShare = IsSky(color) ? 1.0 : scale < 1.0 && tile.y < _Color.x ? SkyIn(color) : 0.0;
        color = mix(Land(color, tile.y, place), sky, skyShare);
        fragColor = vec4(mix(color, kInk, isEdge ? 0.7 : 0.0), 1.0) * vColor;
        return;
    }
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
    color = mix(color, kInk, isSign ? 0.4 : isLine ? 0.2 : 0.0);

    int near = Nearness(uv, max(1.0, 1.0 / scale) / vec2(textureSize(_MainTex, 0)));
    float ink = near == 3 ? 0.85 : near == 2 ? 0.4 : near == 1 ? 0.15 : 0.0;
    // Seen from afar, every cave would be a blot.
    color = mix(color, kInk, ink * clamp(scale, 0.4, 1.0));
    fragColor = vec4(mix(color, kInk, isEdge ? 0.7 : 0.0), 1.0) * vColor;
}
