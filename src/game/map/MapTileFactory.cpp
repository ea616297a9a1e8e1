// What the map shows for a cell of the world: its tile, else its liquid, its wall or what lies behind.
#include "content/ids/AllWalls.h"
#include "content/ids/TileID.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// CreateMapTile goes down a cell from its tile to its liquid, its wall and its background, and
// answers with the first that has a look. LookOfTile and LookOfWall say index 0 to pass the cell
// on to the next layer. Light may be raised on the way down and stays raised for what is found
// below, and a wall without a colour still hands its paint to Background. SnowShade picks the
// shade of the ground, either from the scene's snow count or from cells the map already holds.
constexpr int kEdge = WorldMap::BlackEdgeWidth;
/// Liquid up to this amount lets the wall behind it show.
constexpr int kShallowLiquid = 32;
/// The hidden row of platforms.
constexpr int kUnseenPlatformFrame = 864;
/// What covers the sky of an upside-down world.
constexpr std::uint16_t kRemixSky = 100;

struct Look {
    int index = 0;
    int paint = 0;
};

/// Index 0 if the map does not show the tile.
Look LookOfTile(int x, int y, Tile tile) {
    int type = tile.type();
    if (tile.invisibleBlock()) {
        return {};
    }
    int option = 0;
    if (type == TileID::Trees) {
        // Trees return here, before the zero check and without GetTileBaseOption; a mushroom tree
        // takes the entry after the common one.
        option = WorldGen::IsThisAMushroomTree(x, y) ? 1 : 0;
        return {MapHelper::tileLookup[type] + option, tile.color()};
    }
    // Cobwebs are drawn as a chequerboard.
    if ((type == TileID::Platforms && tile.frameY() == kUnseenPlatformFrame) ||
        (type == TileID::Cobweb && (x + y) % 2 == 0)) {
        return {};
    }
    // The type must change before the lookup, so that the entry and the option both come from the
    // rainbow moss, whose option runs over nine colours.
    if (type == TileID::LongMoss && tile.frameX() >= 220 && tile.frameX() <= 241) {
        type = TileID::RainbowMoss;
    }
    const int entry = MapHelper::tileLookup[type];
    // An option added to an entry of 0 would point at the colour of something else.
    if (entry == 0) {
        return {};
    }
    MapHelper::GetTileBaseOption(x, y, type, tile, option);
    return {entry + option, type == TileID::RainbowBrick ? 0 : tile.color()};
}

/// Index 0 if the map does not show the wall, whose paint then tints what lies behind.
Look LookOfWall(int x, Tile tile) {
    const int wall = tile.wall();
    if (wall == WallID::None || wall >= WallID::Count || tile.invisibleWall()) {
        return {};
    }
    const int entry = MapHelper::wallLookup[wall];
    const int option = entry != 0 && wall == WallID::Planked ? x % 2 : 0;
    // The paint is returned even when the entry is 0, since Background may still use it.
    return {entry + option, MapHelper::IgnoresPaint(wall) ? 0 : tile.wallColor()};
}

MapTile Background(int x, int y, std::uint8_t light, int paint) {
    const auto create = [](int index, std::uint8_t seen, int color) {
        return MapTile::Create(static_cast<std::uint16_t>(index), seen, color);
    };
    if (y < Main::worldSurface) {
        if (Main::remixWorld) {
            return create(kRemixSky, 5, paint);
        }
        // The shade follows the height: y 100 under a surface at 500 gives 100 / 500 * 255 = 51.
        // The sky is fully lit and takes no paint.
        return create(MapHelper::skyPosition + ToInt(y / Main::worldSurface * 255) % 256, 255, 0);
    }
    if (y < Main::UnderworldLayer()) {
        const int first = y < Main::rockLayer ? MapHelper::dirtPosition : MapHelper::rockPosition;
        return create(first + MapHelper::SnowShade(x, y, Lighting::GetScanRegion()), light, 0);
    }
    return create(MapHelper::hellPosition, light, paint);
}

} // namespace

bool MapHelper::IgnoresPaint(int wall) {
    return wall == WallID::Glass || (wall >= WallID::PurpleStainedGlass && wall <= WallID::RainbowStainedGlass) ||
           wall == WallID::Confetti || wall == WallID::OrangeStainedGlass;
}

int MapHelper::SnowShade(int x, int y, Rectangle scanRegion) {
    const bool scanned =
        x >= scanRegion.Left() && x <= scanRegion.Right() && y >= scanRegion.Top() && y <= scanRegion.Bottom();
    // Cells near the border share this branch, so the sampling below starts only from cells
    // farther in than kEdge.
    if (scanned || x <= kEdge || y <= kEdge || x >= Main::maxTilesX - kEdge || y >= Main::maxTilesY - kEdge) {
        return ToInt(Min(ToFloat(Main::sceneMetrics().SnowTileCount) / SceneMetrics::SnowTileMax * 255, 255.0f));
    }
    ChunkHold chunk;
    // Samples 7 by 7 cells, ten apart, from 36 before to 24 past the cell. It reads the map and
    // not the world, and a single snowy sample gives the full shade.
    for (int i = x - 36; i <= x + 24; i += 10) {
        for (int j = y - 36; j <= y + 24; j += 10) {
            if (snowLookup.contains(Main::Map().GetChunkTile(i, j, chunk).Type)) {
                return 255;
            }
        }
    }
    return 0;
}

MapTile MapHelper::CreateMapTile(int i, int j, std::uint8_t light) {
    const Tile tile = Main::tile(i, j);
    if (tile.active()) {
        if (tile.fullbrightBlock() && !tile.invisibleBlock()) {
            // Set before the look is known: a bright tile that the map does not show still lights
            // the liquid, wall or ground that is shown instead.
            light = 255;
        }
        if (const Look look = LookOfTile(i, j, tile); look.index != 0) {
            return MapTile::Create(static_cast<std::uint16_t>(look.index), light, look.paint);
        }
    }
    // This comes before the liquid, so a bright wall also lights the liquid in front of it.
    if (tile.wall() != WallID::None && tile.fullbrightWall() && !tile.invisibleWall()) {
        light = 255;
    }
    if (tile.liquid() > kShallowLiquid) {
        return MapTile::Create(static_cast<std::uint16_t>(liquidPosition + tile.liquidType()), light, 0);
    }
    const Look wall = LookOfWall(i, tile);
    if (wall.index != 0) {
        return MapTile::Create(static_cast<std::uint16_t>(wall.index), light, wall.paint);
    }
    return Background(i, j, light, wall.paint);
}

} // namespace sod
