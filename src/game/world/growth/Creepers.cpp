/*
 * Extends thorn bushes and vines by a single cell per call, and lays whole lines of thorns by
 * random walk. GrowSpike and ExtendVine both look back for the ground that holds the plant before
 * they place a piece, and give it the paint of the cell it grew from. GrowMoreVines judges
 * crowding alone and places nothing, while ExtendVine tests for free space itself through
 * HasRoomForVine.
 */
#include "game/world/growth/Creepers.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

int CountSides(Point cell, int type) {
    return ToInt(std::ranges::count_if(
        Cells::kSides, [=](Point side) { return Cells::Holds(cell.X + side.X, cell.Y + side.Y, type); }));
}

Point RandomThornStep(bool vertical) {
    const int step = Main::rand().Next(2) != 0 ? -1 : 1;
    return vertical ? Point(0, step) : Point(step, 0);
}

} // namespace

void GrowSpike(int i, int j, int spikeType, int landType) {
    // Evil grass has a second form on mud, and a bush may root in either; another land type stands
    // for itself.
    const int mudLand = landType == TileID::CorruptGrass   ? TileID::CorruptJungleGrass
                        : landType == TileID::CrimsonGrass ? TileID::CrimsonJungleGrass
                                                           : landType;
    // A thorn with three thorns beside it is hemmed in and stops growing. Grass is exempt, since
    // it is ground and not part of the bush.
    if (CountSides({i, j}, spikeType) >= 3 && !IsAnyOf(Main::tile(i, j).type(), {landType, mudLand})) {
        return;
    }
    const Point target =
        Point(i, j) + genRand().NextFromList(std::initializer_list<Point>{{0, -1}, {0, 1}, {-1, 0}, {1, 0}});
    // A new thorn may touch one other at most, normally the one it grew from, which keeps branches
    // thin and stops them closing into loops.
    if (Main::tile(target.X, target.Y).active() || CountSides(target, spikeType) > 1) {
        return;
    }

    // A root is land with a dry thorn standing on it, so a bush must already exist nearby.
    // Sideways distance costs double: 2 across and 4 down makes 8 and passes, 3 across and 3 down
    // makes 9 and fails.
    const auto isRootInReach = [&](int x, int y) {
        return Abs(y - target.Y) + 2 * Abs(x - target.X) <= 8 && Cells::Holds(x, y, landType, mudLand) &&
               Cells::Holds(x, y - 1, spikeType) && Main::tile(x, y - 1).liquid() == 0;
    };
    if (Cells::Any(target.X - 7, target.Y - 7, target.X + 6, target.Y + 6, isRootInReach)) {
        Cells::Put(target.X, target.Y, spikeType);
        Main::tile(target.X, target.Y).CopyPaintAndCoating(Main::tile(i, j));
        Growth::Refresh(target.X, target.Y);
    }
}

void SpawnDezazudiThorns(Vector2 position) {
    if (Main::NetClientOnly()) {
        return;
    }
    for (int lines = Main::rand().Next(3, 6); lines > 0; lines--) {
        Point cell = (position / kTileSize).ToPoint();
        int length = Main::rand().Next(15, 31);
        for (Point step = RandomThornStep(Main::rand().Next(2) != 0); length > 0; length--) {
            // An occupied cell is left as it is but still uses up length, so a line can pass
            // through a wall and come out beyond it.
            if (!Main::tile(cell.X, cell.Y).active()) {
                PlaceTile(cell.X, cell.Y, TileID::DezazudiThorns);
                Growth::SendIfPlaced(cell.X, cell.Y);
            }
            cell = cell + step;
            if (!InWorld(cell.X, cell.Y)) {
                return;
            }
            // One step in five turns onto the other axis, so a line bends but does not double
            // straight back.
            if (Main::rand().Next(5) == 0) {
                step = RandomThornStep(step.Y == 0);
            }
        }
    }
}

bool GrowMoreVines(int x, int y) {
    if (!InWorld(x, y, 30)) {
        return false;
    }
    const int limit = Main::tile(x, y).type() == TileID::MushroomVines ? 12 : 60;
    int crowding = 0;
    for (int row = y - 6; row <= y + 10; row++) {
        for (int column = x - 4; column <= x + 4; column++) {
            const int type = Main::tile(column, row).type();
            if (!TileID::Sets::IsVine[type]) {
                continue;
            }
            crowding++;
            // Vines hanging lower in plain view weigh more with depth. An ordinary one 10 rows
            // down adds 1 + 20, so three of them make 63 and pass the limit of 60; a mushroom vine
            // one row down adds 21 and passes 12 at once.
            if (row > y && Collision::CanHitLine({x * kTileSize, y * kTileSize}, 1, 1,
                                                 {column * kTileSize, row * kTileSize}, 1, 1)) {
                crowding += (row - y) * (type == TileID::MushroomVines ? 20 : 2);
            }
            if (crowding > limit) {
                return false;
            }
        }
    }
    return true;
}

bool HasRoomForVine(int x, int y) {
    const Tile below = Main::tile(x, y + 1);
    return !below.active() && !below.lava();
}

void ExtendVine(int x, int y, int vine, int anchor, int secondAnchor) {
    if (!HasRoomForVine(x, y)) {
        return;
    }
    // Looks at rows y to y - 9, so the new piece hangs ten cells below its anchor at most. A tile
    // with a sloped underside ends the search before it can count as an anchor.
    for (int row = y; row > y - 10 && !Main::tile(x, row).bottomSlope(); row--) {
        if (Cells::Holds(x, row, anchor, secondAnchor)) {
            Cells::Put(x, y + 1, vine);
            Main::tile(x, y + 1).CopyPaintAndCoating(Main::tile(x, y));
            Growth::Refresh(x, y + 1);
            return;
        }
    }
}

} // namespace sod::WorldGen
