// The map of a world from so far that a pixel of art shows several cells. Only whole caves, lakes and lands are seen.
#include "map.glsl"

const int kSky = 0;
const int kHollow = 1;
const int kPool = 2;
const int kGround = 3;

int KindAt(vec2 tile) {
    vec4 shape = SmoothShapeAt(tile);
    float hollow = shape.y + shape.z;
    // Crumbs are left out: a cave is more than one texel of the overview.
    float reach = 1.3 * _SecondaryColor.z;
    vec4 around = 0.25 * (ShapeAt(tile + vec2(reach, 0)) + ShapeAt(tile - vec2(reach, 0)) +
                          ShapeAt(tile + vec2(0, reach)) + ShapeAt(tile - vec2(0, reach)));
    bool isCrumb = hollow < 0.5 || around.x + around.y + around.z < 0.45;
    return shape.x > 0.5 * dot(shape, vec4(1)) ? kSky
           : isCrumb                           ? kGround
           : shape.z > 0.45 * hollow           ? kPool
                                               : kHollow;
}

void main() {
    float scale = _ShaderSpecificData.z;
    Spot spot = FindSpot();
    float pixel = Pixel() / scale;
    vec4 shape = SmoothShapeAt(spot.tile);
    int kind = KindAt(spot.tile);
    int above = KindAt(spot.tile - vec2(0, pixel));
    int left = KindAt(spot.tile - vec2(pixel, 0));
    int right = KindAt(spot.tile + vec2(pixel, 0));
    // A single pixel is no cave.
    bool isSpeck = (kind == kHollow || kind == kPool) && above == kGround && left == kGround && right == kGround;
    kind = isSpeck ? kGround : kind;
    float known = Known(shape, spot.tile);
    int edge = EdgeAt(spot, known);
    vec4 vivid = textureLod(_ThirdTex, OverviewAt(spot.tile), 0.0) * 255.0 / 240.0;
    vec4 below = ShapeBeside(spot, 1.0);
    float depth = Depth(spot);

    // The surface has the colour of its land, and so have clouds. Below it there is bare paper around the caves, which
    // have a light lip.
    float bright = max(vivid.r, max(vivid.g, vivid.b));
    bool isWhite = min(vivid.r, min(vivid.g, vivid.b)) > 0.85 * bright;
    vec3 land = isWhite ? White(below) : mix(Painted(vivid.rgb / max(bright, 0.01) * 0.88), Earth(depth), 0.1);
    bool isSurface = kind == kGround && above == kSky && known > 0.3;
    bool isLip = kind == kGround && (above == kHollow || left == kHollow || right == kHollow);
    float least = spot.tile.y < 0.6 * _Color.x ? 0.1 : 0.9;
    bool isBare = kind == kGround && !isSurface && shape.x < 0.04 && shape.a < least;
    vec3 earth = mix(Earth(depth), land, isSurface ? smoothstep(0.02, 0.06, bright) : smoothstep(0.1, 0.3, bright));
    vec3 paper = Paper(spot) * (isLip ? 1.15 : 1.0);
    vec3 color = kind == kSky      ? Sky(spot)
                 : kind == kHollow ? Hollow(depth, ShapeBeside(spot, -1.0), below, vec3(0), 1.0, shape.x)
                 : kind == kPool   ? Liquid(vivid.a / max(shape.z, 0.1))
                                   : earth;
    color = isBare || (edge == 2 && !isSurface) ? paper
            : edge == 1 && kind == kSky ? kInk
                                        : color;
    fragColor = vec4(color, 1.0) * vColor;
}
