#include "game/map/MapHelper.h"

#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/map/MapColors.h"
#include "game/state/LocalUserGameState.h"
#include "game/texts/MapLegend.h"
#include "game/world/editing/Paint.h"

namespace sod {
namespace {

constexpr Color kLiquids[] = {{9, 61, 191}, {253, 32, 3}, {254, 194, 20}, {161, 127, 255}};
static_assert(std::size(kLiquids) == MapHelper::maxLiquidTypes);
constexpr Color kUnderworld{50, 44, 38};

constexpr int kSnowTiles[] = {TileID::SnowBlock,  TileID::IceBlock,    TileID::BreakableIce,
                              TileID::CorruptIce, TileID::HallowedIce, TileID::FleshIce};

struct Gradient {
    Color from;
    Color to;
    float steps;
};

constexpr Gradient kSky{{50, 40, 255}, {145, 185, 255}, 256};
constexpr Gradient kDirt{{88, 61, 46}, {37, 78, 123}, 255};
constexpr Gradient kRock{{74, 67, 60}, {53, 70, 97}, 255};

Color Shade(const Gradient& gradient, int step) {
    const float share = ToFloat(step) / gradient.steps;
    const auto blend = [share](int from, int to) { return ToInt((1 - share) * from + share * to); };
    return {blend(gradient.from.R, gradient.to.R), blend(gradient.from.G, gradient.to.G),
            blend(gradient.from.B, gradient.to.B)};
}

/// Scales the colour but not its opacity, truncating.
Color Scaled(Color color, float amount) {
    return {ToInt(color.R * amount), ToInt(color.G * amount), ToInt(color.B * amount), color.A};
}

std::uint16_t NextIndex() {
    return static_cast<std::uint16_t>(MapHelper::colorLookup.Count());
}

void AddGradient(const Gradient& gradient, int steps) {
    for (int step = 0; step < steps; ++step) {
        MapHelper::colorLookup.Add(Shade(gradient, step));
    }
}

void AddTypes(auto& optionCounts, auto& lookup, int types, auto colorsOf) {
    for (int type = 0; type < types; ++type) {
        const MapColors::Options colors = colorsOf(type);
        optionCounts[type] = colors.count;
        lookup[type] = colors.count > 0 ? NextIndex() : std::uint16_t{0};
        for (int option = 0; option < colors.count; ++option) {
            MapHelper::colorLookup.Add(colors.colors[option]);
        }
    }
}

} // namespace

void MapHelper::Initialize() {
    colorLookup.Clear();
    colorLookup.Add(Color::Transparent);

    tilePosition = NextIndex();
    AddTypes(tileOptionCounts, tileLookup, TileID::Count, MapColors::OfTile);
    wallPosition = wallRangeStart = NextIndex();
    AddTypes(wallOptionCounts, wallLookup, WallID::Count, MapColors::OfWall);

    liquidPosition = wallRangeEnd = NextIndex();
    for (const Color liquid : kLiquids) {
        colorLookup.Add(liquid);
    }
    skyPosition = NextIndex();
    AddGradient(kSky, maxSkyGradients);
    dirtPosition = NextIndex();
    AddGradient(kDirt, maxDirtGradients);
    rockPosition = NextIndex();
    AddGradient(kRock, maxRockGradients);
    hellPosition = NextIndex();
    colorLookup.Add(kUnderworld);

    snowLookup.clear();
    for (const int tile : kSnowTiles) {
        snowLookup.insert(tileLookup[tile]);
    }
    Lang::BuildMapAtlas();
}

int MapHelper::LookupCount() {
    return colorLookup.Count();
}

int MapHelper::TileToLookup(int tileType, int option) {
    return tileLookup[tileType] + option;
}

bool MapHelper::HasOption(int tileType, int option) {
    return option < tileOptionCounts[tileType];
}

void MapHelper::MapColor(std::uint16_t type, Color& oldColor, int colorType) {
    const Color paint = WorldGen::paintColor(colorType);
    const float red = oldColor.R / 255.0f;
    const float green = oldColor.G / 255.0f;
    const float blue = oldColor.B / 255.0f;
    const float larger = Max(red, green);

    if (colorType == PaintID::NegativePaint) {
        const bool wall = type >= wallRangeStart && type <= wallRangeEnd;
        const Color negative(255 - oldColor.R, 255 - oldColor.G, 255 - oldColor.B, oldColor.A);
        oldColor = wall ? Scaled(negative, 0.5f) : negative;
        return;
    }
    const float strength = colorType == PaintID::ShadowPaint ? Min(larger, blue) * 0.3f : Max(larger, blue);
    oldColor = Color(Scaled(paint, strength), int{oldColor.A});
}

Color MapHelper::GetMapTileXnaColor(const MapTile& tile) {
    if (!colorLookup.IndexInRange(tile.Type)) {
        return Color::Black;
    }
    Color color = colorLookup[tile.Type];
    if (tile.Color() != 0) {
        MapColor(tile.Type, color, tile.Color());
    }
    return tile.Light == 255 ? color : Scaled(color, tile.Light / 255.0f);
}

void MapHelper::ResetMapData() {
    changedCells.Reset();
}

std::recursive_mutex& MapHelper::IOLock() {
    return LocalUserGameState::Current().MapHelperIOLock;
}

} // namespace sod
