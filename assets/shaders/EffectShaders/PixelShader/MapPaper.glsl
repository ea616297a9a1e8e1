// The map of a world, drawn on paper. What nobody has seen yet shows the paper, on which sky, soil, rock and underworld
// are only hinted at.
uniform sampler2D _MainTex;
// From afar, of every few cells how many are air, water, lava and ground; the colour of what is vivid there, and its share.
uniform sampler2D _SecondaryTex;
uniform sampler2D _ThirdTex;
uniform vec4 _ShaderSpecificData; // the corner of the world and the size of a tile, in virtual pixels; the world's width
uniform vec3 _Color;              // the rows at which soil, rock and the underworld begin

const vec3 kPaper = vec3(0.80, 0.70, 0.52);
const vec3 kInk = vec3(0.29, 0.19, 0.13);
// The outermost tiles, which nobody can see.
const float kBorder = 42.0;
const float kUnderworldHeight = 200.0;

// Whatever reads many cells does so in a loop, which has no rounds where it isn't wanted: a plain branch is paid for by
// all pixels on some machines.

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

// Greater for turf, leaves, snow and sand than for soil and wood.
float Vividness(vec3 color) {
    return max(0.7 * color.r, max(color.g, color.b));
}

// How far a colour is from grey.
float Hue(vec3 color) {
    return max(color.r, max(color.g, color.b)) - min(color.r, min(color.g, color.b));
}

// What is seen from so far that a pixel of art shows several cells. `rim` tells the edge of a cave or a lake.
// In the open it is what most of the cells are. The surface is a line, which would vanish, and has the colour of its land.
// What stands upright through the whole pixel is seen however thin it is, as the trunks of giant trees.
// Below ground, caves and lakes are whole shapes: the overview is smoothed over a few pixels, so that crumbs vanish and
// neighbours join. They are lined with what grows in them.
vec3 MostlyAt(vec2 spot, vec2 tile, float scale, out float open, out bool rim) {
    const float kReach = 1.8;
    vec4 sky = vec4(0);
    vec4 air = vec4(0);
    vec4 solid = vec4(0);
    bool isUnderSky = false;
    bool isOverGround = false;
    vec3 upright = vec3(0);
    int samples = scale < 1.0 ? 12 : 0;
    for (int i = 0; i < samples; i++) {
        vec2 away = vec2(i % 3, i / 3) - 1.0;
        bool isNear = away.y < 1.5;
        vec4 color = vec4(CellAt(ivec2(floor(spot + vec2(0.37 * away.x, away.y) * kReach / scale))), 1.0);
        bool isSky = IsSky(color.rgb);
        bool isAir = !isSky && IsOpen(color.rgb);
        bool isSolid = !isSky && !isAir && IsKnown(color.rgb);
        sky += isNear && isSky ? color : vec4(0);
        air += isNear && isAir ? color : vec4(0);
        solid += isNear && isSolid ? color : vec4(0);
        upright += isNear && isSolid ? vec3(equal(vec3(away.x), vec3(-1, 0, 1))) : vec3(0);
        isUnderSky = isUnderSky || (isSky && away.y > 0.0);
        isOverGround = isOverGround || isSolid;
    }
    bool isSurface = isUnderSky && isOverGround && sky.a < 5.0;
    bool isBelow = !isSurface && sky.a == 0.0;

    vec2 size = 8.0 * vec2(textureSize(_SecondaryTex, 0));
    vec4 shares = vec4(0);
    samples = isBelow && scale < 1.0 ? 16 : 0;
    for (int i = 0; i < samples; i++) {
        vec2 away = vec2(i % 4, i / 4) - 1.5;
        vec2 place = (tile + away * 2.0 * 1.5 / scale) / size;
        vec2 weight = 2.0 - abs(away);
        shares += textureLod(_SecondaryTex, vec2(place.x, 1.0 - place.y), 0.0) * weight.x * weight.y / 16.0;
    }
    shares *= 255.0 / 192.0;
    float liquid = shares.g + shares.b;
    float hollow = shares.r + liquid;
    // The ground that is known around a cave fills its narrow places.
    float depth = hollow + 0.3 * shares.a - 0.36;
    bool isPool = liquid > 0.5 * hollow;
    rim = isBelow && depth > 0.0 && depth < 0.14 && hollow + shares.a < 0.92 && !(isPool && scale < 0.4);

    vec4 growth = vec4(0);
    samples = isSurface || rim ? 4 : 0;
    for (int i = 0; i < samples; i++) {
        vec2 place = (tile + (vec2(i % 2, i / 2) - 0.5) * 4.0 / scale) / size;
        growth += textureLod(_ThirdTex, vec2(place.x, 1.0 - place.y), 0.0);
    }
    growth.rgb /= max(growth.a, 0.001);
    bool isLined = rim && tile.y > _Color.x && growth.a > 0.2 && Hue(growth.rgb) > 0.3;
    rim = rim && !isLined;

    bool isPillar = max(upright.x, max(upright.y, upright.z)) > 2.0;
    vec4 most = sky.a > 4.0 && !isPillar ? sky : air.a > solid.a ? air : solid.a > 0.0 ? solid : sky;
    open = isSurface || isLined ? 0.0 : isBelow ? (depth > 0.0 && !isPool ? 1.0 : 0.0) : air.a > solid.a ? 1.0 : 0.0;
    // Islands in the sky are whole, but under the land's surface there is soon bare paper.
    float leastGround = tile.y < 0.6 * _Color.x ? 0.1 : 0.8;
    vec3 pool = min(shares.g, shares.b) > 0.3 * liquid ? vec3(0.9, 0.6, 0.1)
                : shares.b > shares.g                  ? vec3(0.75, 0.1, 0.02)
                                                       : vec3(0.03, 0.2, 0.6);
    return isSurface && growth.a > 0.01 ? growth.rgb
           : !isBelow                   ? most.rgb / max(most.a, 1.0)
           : depth <= 0.0               ? (shares.a > leastGround ? solid.rgb / max(solid.a, 1.0) : vec3(0))
           : isLined                    ? 0.75 * growth.rgb
           : isPool                     ? pool
           : air.a > 0.0                ? air.rgb / air.a
                                        : vec3(0.1);
}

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
    rim = cut ? KindOf(beside) == 2 && reach < 0.72 + line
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

// Liquids shine where air lies on them: along a line, and less in the few pixels of art below it.
float Gleam(vec2 uv, float scale, bool isWanted) {
    const float kDepths[2] = float[2](1.0, 3.0);
    vec2 spot = uv * vec2(textureSize(_MainTex, 0));
    float gleam = 0.0;
    for (int i = isWanted ? 0 : 2; i < 2; i++) {
        vec3 above = CellAt(ivec2(spot + vec2(0, 2.0 * kDepths[i] / scale)));
        gleam += IsKnown(above) && IsOpen(above) ? 0.5 : 0.0;
    }
    return gleam;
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
    // In pixels of art, which keep their size while the map is enlarged.
    vec2 place = floor((vPosition - _ShaderSpecificData.xy) / 2.0);
    vec2 tile = (vPosition - _ShaderSpecificData.xy) / scale;
    vec2 toMiddle = (place * 2.0 + 1.0 + _ShaderSpecificData.xy - vPosition) / scale;
    vec2 uv = vUv + toMiddle * vec2(1, -1) / vec2(textureSize(_MainTex, 0));

    bool isRim = false;
    float open = 0.0;
    vec3 color;
    if (scale < 1.0) {
        color = MostlyAt(uv * vec2(textureSize(_MainTex, 0)), tile + toMiddle, scale, open, isRim);
    } else {
        color = scale < 3.0 ? texture(_MainTex, vUv).rgb : RoundedCell(uv, scale, isRim);
        open = IsOpen(color) ? 1.0 : 0.0;
    }
    vec4 room = vec4(tile.x - kBorder, size.x - kBorder - tile.x, tile.y - kBorder, size.y - kBorder - tile.y);
    int tear = Tear(uv, scale, place, room, scale >= 1.0 && IsKnown(color) && !IsRock(color));
    if (IsKnown(color) && tear == 0) {
        // High up there are rain clouds, too.
        float palest = tile.y < 0.6 * _Color.x ? 0.5 : 0.75;
        bool isHeap = scale >= 1.0 && open == 0.0 && min(color.r, min(color.g, color.b)) > palest;
        float gleam = Gleam(uv, scale, scale >= 1.0 && open == 0.0 && IsLiquid(color));
        vec3 shine = color.r > color.b ? vec3(1.0, 0.86, 0.42) : vec3(0.72, 0.88, 0.96);
        color = IsSky(color) ? Sky(tile.y / _Color.x, place) : Land(color, open, tile.y, place, scale) * (isRim ? 0.62 : 1.0);
        color = mix(Heap(color, uv, place, scale, isHeap), shine, 0.6 * gleam * gleam + 0.15 * gleam);
        fragColor = vec4(color, 1.0) * vColor;
        return;
    }
    float tone = 0.94 + 0.05 * floor(3.0 * (0.6 * Blots(place / 61.0) + 0.4 * Blots(place / 17.0)));
    float fibre = Hash(floor(place / vec2(5.0, 1.0)));
    tone -= fibre > 0.985 ? 0.07 : 0.0;

    float depth = tile.y + 12.0 * (Blots(vec2(place.x / 40.0, 3.0)) - 0.5) / min(scale, 1.0);
    int layer = depth < _Color.x ? -1 : depth < _Color.y ? 0 : depth < _Color.z ? 1 : 2;
    color = kPaper * tone;
    color *= layer == 0 ? vec3(0.92, 0.86, 0.80) : layer == 1 ? vec3(0.80, 0.79, 0.80) : layer == 2 ? vec3(0.78, 0.62, 0.56) : vec3(1);

    // A grid of faint dashes, as many tiles apart as there is room for.
    float tiles = 100.0 * exp2(ceil(log2(0.9 / scale)));
    vec2 toLine = mod(place, floor(tiles * scale / 2.0));
    bool isLine = (toLine.x < 1.0 && mod(place.y, 6.0) < 3.0) || (toLine.y < 1.0 && mod(place.x, 6.0) < 3.0);
    bool isSign = layer >= 0 && IsSign(place, layer);
    color = mix(color, kInk, isSign ? 0.4 : isLine ? 0.2 : 0.0);

    int near = Nearness(uv, 1.0 / vec2(textureSize(_MainTex, 0)), scale >= 1.0 && tear == 0);
    near = tear == 1 ? 2 : near;
    color = mix(color, kInk, near == 2 ? 0.85 : near == 1 ? 0.4 : 0.0);
    fragColor = vec4(color, 1.0) * vColor;
}
