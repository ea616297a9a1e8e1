// The map of a world, from near by.
#include "map.glsl"

uniform sampler2D _SecondaryTex; // of every few cells how many are air, water, lava and ground
uniform float _Saturation;       // 1 if that is given

// The outermost tiles, which nobody can see.
const float kBorder = 42.0;
const float kUnderworldHeight = 200.0;
// How much around a place has to be known for a shape without holes.
const float kWhole = 0.5;

// Cells seen from near by have their corners cut, so that steps become slopes. `rim` tells the solid edge of a shape.
vec3 RoundedCell(vec2 uv, float scale, out bool rim) {
    vec2 place = uv * vec2(textureSize(_MainTex, 0));
    ivec2 cell = ivec2(floor(place));
    vec2 off = place - floor(place) - 0.5;
    vec3 own = CellAt(cell);
    vec3 beside = CellAt(cell + ivec2(off.x < 0.0 ? -1 : 1, 0));
    vec3 upright = CellAt(cell + ivec2(0, off.y < 0.0 ? -1 : 1));
    int kind = KindOf(own);
    bool corner = KindOf(beside) == KindOf(upright) && KindOf(beside) != kind;
    float line = 2.0 / scale;
    float reach = abs(off.x) + abs(off.y);
    bool cut = corner && reach > 0.72;
    vec2 inner = 0.5 - abs(off);
    bool besideHole = KindOf(beside) % 2 == 1;
    bool uprightHole = KindOf(upright) % 2 == 1;
    rim = cut ? KindOf(beside) == 2 && kind != 0 && reach < 0.72 + line
              : kind == 2 && ((besideHole && inner.x < line) || (uprightHole && inner.y < line) ||
                              (corner && besideHole && reach > 0.72 - line));
    if (cut || kind != 2) {
        return cut ? beside : own;
    }
    // From near by, one ground frays into the next.
    vec2 crumb = floor(place * scale / vec2(6.0, 4.0));
    float fray = 0.9 * smoothstep(8.0, 16.0, scale);
    vec3 other = CellAt(ivec2(floor(place + fray * (vec2(Hash(crumb), Hash(crumb + 31.0)) - 0.5))));
    return KindOf(other) == kind ? other : own;
}

// What light has left out between known cells is no hole: where most is known, it is air or ground like what is around it.
// `cover` tells how much is known, but for the sky: none only if it is far away. For sky and rock nobody asks.
vec3 Filled(vec3 color, vec2 tile, out float cover) {
    cover = 0.1;
    for (int i = _Saturation > 0.0 && !IsSky(color) && !IsRock(color) ? 0 : 1; i < 1; i++) {
        vec2 place = tile / (8.0 * vec2(textureSize(_SecondaryTex, 0)));
        vec4 shares = textureLod(_SecondaryTex, vec2(place.x, 1.0 - place.y), 0.0) * 255.0 / 192.0;
        cover = shares.r + shares.g + shares.b + shares.a;
        bool isAir = shares.r > 0.65 * cover;
        color = cover > kWhole && !IsKnown(color) ? vec3(2, isAir ? 3 : 2, 2) / 63.0 : color;
    }
    return color;
}

bool IsRockAt(vec2 uv) {
    return IsRock(texture(_MainTex, uv).rgb);
}

// How near the rock that is known is, from 0 to 2. A plain sheet takes a single round.
int Nearness(vec2 uv, vec2 step, bool isWanted) {
    int near = 0;
    for (int reach = isWanted ? 2 : 0; reach > 0; reach--) {
        vec2 away = step * float(reach);
        if (!(IsRockAt(uv + vec2(away.x, 0)) || IsRockAt(uv - vec2(away.x, 0)) || IsRockAt(uv + vec2(0, away.y)) ||
              IsRockAt(uv - vec2(0, away.y)) || IsRockAt(uv + 0.7 * away) || IsRockAt(uv - 0.7 * away) ||
              IsRockAt(uv + vec2(0.7, -0.7) * away) || IsRockAt(uv + vec2(-0.7, 0.7) * away))) {
            break;
        }
        near++;
    }
    return near;
}

// Clouds are heaped up: round and white above, and blue in steps towards the air below them. So is overhanging snow.
vec3 Heap(vec3 color, vec2 uv, vec2 place, float scale, bool isWanted) {
    for (int i = isWanted ? 0 : 1; i < 1; i++) {
        ivec2 cell = ivec2(floor(uv * vec2(textureSize(_MainTex, 0))));
        float cells = fract(uv.y * float(textureSize(_MainTex, 0).y));
        vec3 below = CellAt(cell - ivec2(0, 1));
        for (int away = 2; away < 9 && IsRock(below); away++) {
            below = CellAt(cell - ivec2(0, away));
            cells += 1.0;
        }
        vec2 bump = place / vec2(18, 9);
        bump.x += Hash(vec2(floor(bump.y), 5.0));
        bool isFold = scale > 3.0 && Hash(floor(bump)) > 0.45;
        bump = 2.0 * fract(bump) - 1.0;
        float roundness = dot(bump, bump);
        isFold = isFold && bump.y > -0.1 && roundness > 0.6 && roundness < 1.0;
        // Seen from nearer by, the steps are higher, but not as much as the cells.
        float height = (IsRock(below) ? 99.0 : cells) * sqrt(2.0 * scale) + 3.0 * (1.0 - roundness);
        vec3 shade = height < 5.0 ? vec3(0.68, 0.78, 0.94) : height < 10.0 || isFold ? vec3(0.84, 0.91, 1.0) : vec3(1);
        color *= IsKnown(below) ? shade : vec3(1);
    }
    return color;
}

// Liquids shine where air lies on them, along a line and less in the few pixels of art below it, and dimly below rock. They
// are darker towards their bed, and from near by they have ripples.
vec3 Ripple(vec3 color, vec3 shine, vec2 uv, vec2 place, float scale, bool isWanted) {
    for (int i = isWanted ? 0 : 1; i < 1; i++) {
        vec2 spot = uv * vec2(textureSize(_MainTex, 0));
        vec2 line = vec2(0, 2.0 / scale);
        int above = KindOf(CellAt(ivec2(spot + line)));
        int higher = KindOf(CellAt(ivec2(spot + 3.0 * line)));
        int below = KindOf(CellAt(ivec2(spot - 3.0 * line)));
        bool isNear = scale > 5.0;
        float gleam = above == 1 ? 0.75 : above == 2 && isNear ? 0.4 : higher == 1 ? 0.2 : 0.0;
        gleam = isNear && IsSign(place, 3) ? max(gleam, 0.45) : gleam;
        float shade = below == 2 ? 0.76 : 1.0;
        color = mix(color * shade, shine, gleam);
    }
    return color;
}

// How many pixels of art a torn edge lacks, along its way.
float Bite(float along) {
    return floor(2.0 + 10.0 * Blots(vec2(along / 11.0, 3.0)) * Blots(vec2(along / 37.0, 8.0)) +
                 1.5 * Hash(vec2(floor(along / 2.0), 1.0)));
}

// Air and liquid go on (0) or end here: their edge to the unknown is torn, not ruled. It has an inked line (1), and then
// there is paper (2). There is none where the world ends, so many tiles to the left, right, above and below.
int Tear(vec2 uv, float scale, vec2 place, vec4 room, bool isWanted) {
    const vec2 kWays[4] = vec2[4](vec2(-1, 0), vec2(1, 0), vec2(0, 1), vec2(0, -1));
    vec2 spot = uv * vec2(textureSize(_MainTex, 0));
    // Beyond a few tiles it would see through the surface of the land.
    vec2 bites = min(2.0 * vec2(Bite(place.y), Bite(place.x)) / scale, 5.0);
    vec4 reach = min(bites.xxyy, max(room - 1.0, 0.0));
    int tear = 0;
    for (int i = isWanted ? 0 : 4; i < 4; i++) {
        vec2 away = reach[i] * kWays[i];
        // Most of the sky is far from any edge.
        if (IsKnown(CellAt(ivec2(spot + away + kWays[i]))) || IsRock(CellAt(ivec2(spot + 0.55 * away)))) {
            continue;
        }
        vec2 shorter = max(reach[i] - 2.0 / scale, 0.0) * kWays[i];
        vec2 aside = 2.0 / scale * kWays[i].yx;
        if (!IsKnown(CellAt(ivec2(spot + away)))) {
            tear = max(tear, IsKnown(CellAt(ivec2(spot + shorter))) ? 1 : 2);
        } else if (!IsKnown(CellAt(ivec2(spot + shorter + aside))) || !IsKnown(CellAt(ivec2(spot + shorter - aside)))) {
            // At a step of the edge, the line goes on along it.
            tear = max(tear, 1);
        }
    }
    return tear;
}

void main() {
    float scale = _ShaderSpecificData.z;
    vec2 size = vec2(_ShaderSpecificData.w, _Color.z + kUnderworldHeight);
    Spot spot = FindSpot();
    vec2 tile = spot.tile;

    bool isRim = false;
    vec3 color = scale < 3.0 ? texture(_MainTex, vUv).rgb : RoundedCell(spot.uv, scale, isRim);
    float cover;
    color = Filled(color, spot.middle, cover);
    float open = IsOpen(color) ? 1.0 : 0.0;
    vec4 room = vec4(tile.x - kBorder, size.x - kBorder - tile.x, tile.y - kBorder, size.y - kBorder - tile.y);
    int tear = Tear(spot.uv, scale, spot.place, room, cover < kWhole && IsKnown(color) && !IsRock(color));
    if (IsKnown(color) && tear == 0) {
        // High up there are rain clouds, too.
        float palest = tile.y < 0.6 * _Color.x ? 0.5 : 0.75;
        bool isHeap = open == 0.0 && min(color.r, min(color.g, color.b)) > palest;
        bool isPool = open == 0.0 && IsLiquid(color);
        vec3 shine = color.r > color.b ? vec3(1.0, 0.86, 0.42) : vec3(0.72, 0.88, 0.96);
        color = IsSky(color) ? Sky(tile.y / _Color.x, spot.place)
                             : Land(color, open, tile.y, spot.place, scale) * (isRim ? 0.62 : 1.0);
        color = Ripple(Heap(color, spot.uv, spot.place, scale, isHeap), shine, spot.uv, spot.place, scale, isPool);
        fragColor = vec4(color, 1.0) * vColor;
        return;
    }
    int near = tear == 1 ? 2 : Nearness(spot.uv, 1.0 / vec2(textureSize(_MainTex, 0)), tear == 0 && cover > 0.0);
    near = max(near, cover > kWhole - 0.04 ? 2 : cover > kWhole - 0.06 ? 1 : 0);
    color = mix(Paper(tile, spot.place, scale), kInk, near == 2 ? 0.85 : near == 1 ? 0.4 : 0.0);
    fragColor = vec4(color, 1.0) * vColor;
}
