// The map of a world from so far that a pixel of art shows several cells.
#include "map.glsl"

// Of every few cells how many are air, water, lava and ground; the colour of what is vivid there, and its share.
uniform sampler2D _SecondaryTex;
uniform sampler2D _ThirdTex;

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
    for (int i = 0; i < 12; i++) {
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
    int samples = isBelow ? 16 : 0;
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

void main() {
    float scale = _ShaderSpecificData.z;
    Spot spot = FindSpot();
    float open;
    bool isRim;
    vec3 color = MostlyAt(spot.uv * vec2(textureSize(_MainTex, 0)), spot.middle, scale, open, isRim);
    color = !IsKnown(color) ? Paper(spot.tile, spot.place, scale)
            : IsSky(color)  ? Sky(spot.tile.y / _Color.x, spot.place)
                            : Land(color, open, spot.tile.y, spot.place, scale) * (isRim ? 0.62 : 1.0);
    fragColor = vec4(color, 1.0) * vColor;
}
