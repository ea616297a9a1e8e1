// The map of a world, from near by: there single cells are seen, with their corners cut.
#include "map.glsl"

const int kUnknown = 0;
const int kSky = 1;
const int kHollow = 2;
const int kPool = 3;
const int kGround = 4;

bool IsOpen(int kind) {
    return kind == kSky || kind == kHollow;
}

// Where there are clouds that one can stand on.
bool IsHigh(Spot spot) {
    return spot.tile.y < 0.6 * _Color.x;
}

int KindOf(vec3 color) {
    bool isKnown = max(color.r, max(color.g, color.b)) > 0.01;
    // Air, and the walls behind it, have an odd green. In the sky's colours nothing else is as blue.
    bool isOpen = mod(floor(color.g * 63.0 + 0.5), 2.0) == 1.0;
    bool isSky = color.b > 0.99 && abs(color.r - 0.2 - 0.65 * (color.g - 0.16)) < 0.06;
    bool isWater = color.b > 2.2 * max(max(color.r, color.g), 0.02);
    bool isLava = color.r > 4.2 * max(max(color.g, color.b), 0.012);
    return !isKnown ? kUnknown : isSky ? kSky : isOpen ? kHollow : isWater || isLava ? kPool : kGround;
}

vec3 CellAt(ivec2 cell) {
    return texelFetch(_MainTex, clamp(cell, ivec2(0), textureSize(_MainTex, 0) - 1), 0).rgb;
}

struct Cell {
    vec3 color;
    int kind;
    int above;  // what the next pixel of art up is
    int beside; // and the next one to the side
    int below;
};

// Whether two colours of ground are of one kind, however much light each was seen in.
bool IsAlike(vec3 one, vec3 other) {
    return distance(one / max(one.r, max(one.g, one.b)), other / max(other.r, max(other.g, other.b))) < 0.4;
}

Cell FindCell(Spot spot) {
    vec2 place = spot.uv * vec2(textureSize(_MainTex, 0));
    ivec2 cell = ivec2(floor(place));
    vec2 off = place - floor(place) - 0.5;
    ivec2 way = ivec2(off.x < 0.0 ? -1 : 1, off.y < 0.0 ? -1 : 1);
    vec3 own = CellAt(cell);
    vec3 beside = CellAt(cell + ivec2(way.x, 0));
    vec3 upright = CellAt(cell + ivec2(0, way.y));
    int kind = KindOf(own);
    int besideKind = KindOf(beside);
    int uprightKind = KindOf(upright);
    // Veins in the ground have their corners cut, too. Those of ground in a pool stay, for the pool's outline to go round.
    bool isOther = kind != besideKind ? kind != kGround || besideKind != kPool
                                      : kind == kGround && IsAlike(beside, upright) && !IsAlike(beside, own);
    bool isCorner = besideKind == uprightKind && besideKind != kUnknown && kind != kUnknown && isOther;
    float pixel = Pixel() / _ShaderSpecificData.z;
    float reach = abs(off.x) + abs(off.y);
    bool isCut = isCorner && reach > 0.72;
    bool isSlope = isCorner && reach > 0.72 - pixel;
    vec2 inner = 0.5 - abs(off);
    int vertical = !isCut && (inner.y < pixel || isSlope) ? uprightKind : kUnknown;
    int sideways = !isCut && (inner.x < pixel || isSlope) ? besideKind : kUnknown;
    return Cell(isCut ? beside : own, isCut ? besideKind : kind, way.y > 0 ? vertical : kUnknown, sideways,
                way.y < 0 ? vertical : kUnknown);
}

// What light has left out between known cells, and crumbs, are like what is around them. Clouds are round. From so near
// that a single cell has a shape, only drops within rock are left out.
Cell Whole(Cell cell, Spot spot, vec4 shape) {
    vec4 vivid = textureLod(_ThirdTex, OverviewAt(spot.tile), 0.0) * 255.0 / 240.0;
    float bright = max(vivid.r, max(vivid.g, vivid.b));
    bool isNear = _ShaderSpecificData.z > 8.0;
    float least = 0.1 * dot(shape, vec4(1));
    float open = shape.x + shape.y;
    bool isClosed = open < least;
    // A hollow that is left out has no rim either.
    cell.above = isClosed && !isNear && IsOpen(cell.above) ? kGround : cell.above;
    cell.beside = isClosed && !isNear && IsOpen(cell.beside) ? kGround : cell.beside;
    int most = shape.a > max(open, shape.z) ? kGround : shape.z > open ? kPool : shape.x > shape.y ? kSky : kHollow;
    bool isCloud = IsHigh(spot) && min(cell.color.r, min(cell.color.g, cell.color.b)) > 0.5;
    // A drop is left out whole.
    float wet = isNear ? ShapeAt(floor(spot.tile) + 0.5).z : shape.z;
    bool isCrumb = IsOpen(cell.kind)    ? isClosed && !isNear
                   : cell.kind == kPool ? wet < least && (isClosed || !isNear)
                                        : !isNear && (shape.a < least || (isCloud && shape.a + shape.z < 0.3));
    if (cell.kind == kUnknown || isCrumb) {
        vec3 color = most == kPool  ? Liquid(vivid.a / shape.z)
                     : bright > 0.3 ? 0.88 * vivid.rgb / bright
                                    : vec3(0.02);
        // Some liquids have colours of their own.
        color = cell.kind == kGround && most == kPool ? Painted(cell.color) : color;
        return Cell(color, isCloud ? kSky : most, IsOpen(cell.above) ? cell.above : kUnknown, kUnknown, kUnknown);
    }
    // The walls of caves end raggedly, but from here that is a line.
    if (_ShaderSpecificData.z < 3.5 && IsOpen(cell.kind)) {
        cell.kind = shape.y < 0.35 * open ? kSky : shape.x < 0.35 * open ? kHollow : cell.kind;
    }
    cell.color = cell.kind == kPool ? Liquid(cell.color.r > cell.color.b ? 1.0 : 0.0) : cell.color;
    return cell;
}

// Pebbles lie in the ground, lit from above.
float Pebble(vec2 place) {
    vec2 off = place - CornerOfSign(place, vec2(12, 7), vec2(5, 3)) - vec2(2, 1);
    return abs(off.x) + 1.5 * abs(off.y) > 2.5 ? 1.0 : off.y < 0.0 ? 1.1 : off.y > 0.0 || off.x > 1.5 ? 0.86 : 1.04;
}

// What lay in the dark takes the colour of its ground, since black would hide it.
vec3 Ground(Cell cell, Spot spot, float depth, vec4 below) {
    float light = max(cell.color.r, max(cell.color.g, cell.color.b));
    vec3 own = Painted(cell.color * max(0.42 / max(light, 0.01), 1.0));
    // What is vivid, like ore, is whole in whatever light it was seen.
    bool isVivid = min(cell.color.r, min(cell.color.g, cell.color.b)) < 0.45 * light;
    vec3 color = mix(Earth(depth), own, isVivid ? step(0.2, light) : smoothstep(0.12, 0.38, light));
    bool isWhite = min(cell.color.r, min(cell.color.g, cell.color.b)) > (IsHigh(spot) ? 0.5 : 0.75);
    color = isWhite ? (0.5 + 0.5 * light) * White(below) : color;
    color *= isWhite ? 1.0 : Pebble(spot.place);
    // The floor and the sides of caves have a light lip.
    return color * (IsOpen(cell.above) || cell.beside == kHollow ? 1.22 : 1.0);
}

// It has an outline along its banks, near which it is darker, and daylight makes it paler.
vec3 Pool(Cell cell, vec4 above, vec4 around, bool isRipple) {
    vec3 shine = cell.color.r > cell.color.b ? vec3(1.0, 0.88, 0.5) : vec3(0.9, 1.0, 1.0);
    float shade = around.a > 0.3 ? 0.88 : 1.0;
    vec3 color = mix(cell.color * shade * (isRipple ? 1.12 : 1.0), shine, 0.07 * floor(3.0 * above.x + 0.5));
    bool isBank = cell.above == kGround || cell.beside == kGround || cell.below == kGround;
    // Under the sky, a paler line would be lost.
    return IsOpen(cell.above) ? mix(color, shine, cell.above == kSky ? 0.35 : 0.65) : color * (isBank ? 0.55 : 1.0);
}

vec3 Land(Spot spot, vec4 around) {
    Cell cell = Whole(FindCell(spot), spot, around);
    vec3 color = Sky(spot);
    for (int i = cell.kind == kSky ? 1 : 0; i < 1; i++) {
        float depth = Depth(spot);
        float light = max(cell.color.r, max(cell.color.g, cell.color.b));
        float bare = 1.0 - smoothstep(0.1, 0.45, light);
        vec4 above = ShapeBeside(spot, -1.0);
        vec4 below = ShapeBeside(spot, 1.0);
        // Here and there is a ripple in what is liquid.
        float row = floor(spot.place.y / 5.0);
        bool isRipple = mod(spot.place.y, 5.0) < 1.0 &&
                        Hash(vec2(floor((spot.place.x + 3.0 * mod(row, 2.0)) / 7.0), row)) > 0.75;
        color = cell.kind == kPool     ? Pool(cell, above, around, isRipple)
                : cell.kind == kHollow ? Hollow(depth, above, below, 0.95 * cell.color, bare, around.x)
                                       : Ground(cell, spot, depth, below);
    }
    return color;
}

void main() {
    Spot spot = FindSpot();
    vec4 shape = SmoothShapeAt(spot.tile);
    int edge = EdgeAt(spot, Known(shape, spot.tile));
    vec3 color = kInk;
    for (int i = edge == 0 ? 0 : 1; i < 1; i++) {
        color = Land(spot, shape);
    }
    for (int i = edge == 2 ? 0 : 1; i < 1; i++) {
        color = Paper(spot);
    }
    fragColor = vec4(color, 1.0) * vColor;
}
