// How grass, moss and infections pass from cell to cell.

#include "game/world/growth/Grass.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "framework/services/NetMode.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/MossKinds.h"

namespace sod::WorldGen {
namespace {

constexpr int kMargin = 10;
// The flood calls itself for each neighbour, so without a limit a wide field of dirt could exhaust
// the call stack.
constexpr int kMaxFloodDepth = 1000;

bool IsEvilGrass(int grass) {
    return Array{TileID::CorruptGrass, TileID::CrimsonGrass, TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass}
        .Contains(grass);
}

bool MayFormHere(int i, int j, int dirt, int grass) {
    if (gen && (grass == TileID::CorruptGrass || grass == TileID::CrimsonGrass)) {
        // A new world's evil keeps off the beaches and away from the spawn point.
        const bool nearSpawn = i > Main::maxTilesX * 0.45 && i <= Main::maxTilesX * 0.55;
        // In a world 4200 wide the band around the spawn point runs from about column 1890 to
        // 2310. During generation this is the whole rule for these two grasses, and depth does not
        // matter.
        return i >= beachDistance && i < Main::maxTilesX - beachDistance && (tenthAnniversaryWorldGen || !nearSpawn);
    }
    // Only plain dirt is tied to the surface; other soils, such as mud, may turn at any depth.
    // Once the world is made, evil grass may also take dirt underground.
    return dirt != TileID::Dirt || j < Main::worldSurface || growGrassUnderground || (!gen && IsEvilGrass(grass));
}

/// Lava cancels the open cells found before it, and hides the rest of its column.
bool IsExposed(int i, int j) {
    // Columns go left to right and cells top to bottom, so the outcome depends on the order: lava
    // in the left column does not stop an open cell in the right one from counting.
    bool exposed = false;
    for (int x = i - 1; x <= i + 1; ++x) {
        for (int y = j - 1; y <= j + 1; ++y) {
            const Tile tile = Main::tile(x, y);
            if (tile.liquid() > 0 && tile.lava()) {
                exposed = false;
                break;
            }
            exposed = exposed || !tile.active() || !Main::tileSolid[tile.type()];
        }
    }
    return exposed;
}

// The two sets recognise an infection in the source cell; the two walls are what it turns its
// target into.
struct DesertInfection {
    const Main::PerTile<bool>& tiles;
    const Main::PerWall<bool>& walls;
    int sandstoneWall;
    int hardenedSandWall;
};

/// The strongest first.
constexpr DesertInfection kDesertInfections[] = {
    {TileID::Sets::Crimson, WallID::Sets::Crimson, WallID::CrimsonSandstone, WallID::CrimsonHardenedSand},
    {TileID::Sets::Hallow, WallID::Sets::Hallow, WallID::HallowSandstone, WallID::HallowHardenedSand},
    {TileID::Sets::Corrupt, WallID::Sets::Corrupt, WallID::CorruptSandstone, WallID::CorruptHardenedSand},
};

// Covers `size` cells from left and top, so the far end is excluded.
template <class Test>
bool AnyCell(int left, int top, int size, Test test) {
    for (int x = left; x < left + size; ++x) {
        for (int y = top; y < top + size; ++y) {
            if (test(x, y)) {
                return true;
            }
        }
    }
    return false;
}

void SendCell(int x, int y) {
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x, y);
    }
}

} // namespace

void SpreadGrass(int i, int j, int dirt, int grass, bool repeat, TileColorCache color) {
    const Tile tile = Main::tile(i, j);
    if (!InWorld(i, j, kMargin) || !tile.active() || tile.type() != dirt || !MayFormHere(i, j, dirt, grass) ||
        !IsExposed(i, j) || !TileID::Sets::CanBeClearedDuringGeneration[dirt]) {
        return;
    }
    // A sunflower standing on the tile shields it from evil and hallow alike.
    if ((IsEvilGrass(grass) || grass == TileID::HallowedGrass) && Main::tile(i, j - 1).type() == TileID::Sunflower) {
        return;
    }
    // Must come before the flood: a cell that is no longer `dirt` turns the recursion away, and
    // that is how the flood ends. For the same reason nothing spreads when both types are equal.
    tile.type(grass);
    tile.UseBlockColors(color);
    if (!repeat || grass == dirt || grassSpread >= kMaxFloodDepth) {
        return;
    }
    // Tracks how deeply the calls are nested, not how many tiles have changed.
    const ScopedValue depth(grassSpread, grassSpread + 1);
    for (int x = i - 1; x <= i + 1; ++x) {
        for (int y = j - 1; y <= j + 1; ++y) {
            SpreadGrass(x, y, dirt, grass, true);
        }
    }
}

// Moss on stone keeps its form when it meets stone and takes its brick form for everything else;
// moss on brick does the reverse with gray brick. The caller must therefore make sure that
// otherType is one of the two.
int MossConversion(int thisType, int otherType) {
    for (const MossKind& moss : kMossKinds) {
        if (thisType == moss.onStone) {
            return otherType == TileID::Stone ? thisType : moss.onBrick;
        }
        if (thisType == moss.onBrick) {
            return otherType == TileID::GrayBrick ? thisType : moss.onStone;
        }
    }
    return 0;
}

void SpreadDesertWalls(int wallDist, int i, int j) {
    const Tile source = Main::tile(i, j);
    const bool inDesert = WallID::Sets::Conversion::Sandstone[source.wall()] ||
                          WallID::Sets::Conversion::HardenedSand[source.wall()] ||
                          (source.active() && TileID::Sets::Conversion::Sandstone[source.type()]);
    if (!InWorld(i, j, kMargin) || !inDesert) {
        return;
    }
    // The first match wins, so a cell that carries two infections passes on the one higher in the
    // table.
    const auto infection = std::ranges::find_if(kDesertInfections, [&](const DesertInfection& each) {
        return each.walls[source.wall()] || each.tiles[source.type()];
    });
    if (infection == std::end(kDesertInfections)) {
        return;
    }
    // Each offset runs from -2 to 2, well inside the margin already checked for the source.
    const int targetX = i + genRand().Next(-2, 3);
    const int targetY = j + genRand().Next(-2, 3);
    const int wall = Main::tile(targetX, targetY).wall();
    const auto isInfected = [&](int x, int y) {
        return Main::tile(x, y).active() && infection->tiles[Main::tile(x, y).type()];
    };
    // An infected tile must lie near the source, not near the target. With wallDist 5 the search
    // covers 10 by 10 cells, from i - 5 to i + 4.
    if (!WallID::Sets::Conversion::PureSand[wall] || !AnyCell(i - wallDist, j - wallDist, 2 * wallDist, isInfected)) {
        return;
    }
    // A sand wall of neither kind keeps its type, and then nothing is written or sent.
    const int newWall = WallID::Sets::Conversion::HardenedSand[wall] ? infection->hardenedSandWall
                        : WallID::Sets::Conversion::Sandstone[wall]  ? infection->sandstoneWall
                                                                     : wall;
    if (newWall != wall) {
        Main::tile(targetX, targetY).wall(newWall);
        SendCell(targetX, targetY);
    }
}

// One call in ten goes on. It needs a solid tile in a square of 5 or 7 cells a side around an
// empty cell.
void GrowWeb(int i, int j) {
    if (genRand().Next(10) != 0) {
        return;
    }
    const int reach = genRand().Next(2, 4);
    if (!AnyCell(i - reach, j - reach, 2 * reach + 1, [](int x, int y) { return SolidTile(x, y); }) ||
        Main::tile(i, j).active()) {
        return;
    }
    PlaceTile(i, j, TileID::Cobweb, true);
    TileFrame(i, j, true);
    SendCell(i, j);
}

} // namespace sod::WorldGen
