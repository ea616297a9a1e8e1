// Sea oats, bamboo and seaweed.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// GrowSeaOat adds this to frameX while frameX is below 180, so a plant that sprouted at 18 moves
// to 108, then to 198, and stays there.
constexpr int kSeaOatStageWidth = 90;

/// Inland, sea oats need a pond nearby; on a beach they keep away from the sea.
bool SeaOatWaterCheck(int x, int y) {
    // A column exactly beachDistance from the left edge still counts as beach, since both
    // comparisons are strict.
    if (x > beachDistance && x < Main::maxTilesX - beachDistance) {
        return Growth::HoldsPond(x - 45, y - 20, x + 45, y + 20);
    }
    return !Growth::HoldsPond(x - 65, y - 25, x + 65, y + 25);
}

int SolidRowBelow(int x, int y) {
    while (!SolidTile(x, y)) {
        y++;
    }
    return y;
}

// Measures the whole water column above the floor, wherever in it y lies. With the floor at row
// 100, liquid in rows 99 to 97 and a dry row 96, the depth is 3; a solid cell ends the count as
// well.
int GetWaterDepth(int x, int y) {
    const int floor = SolidRowBelow(x, y);
    int depth = 0;
    while (floor < Main::maxTilesY && Main::tile(x, floor - depth - 1).liquid() > 0 &&
           !SolidTile(x, floor - depth - 1)) {
        depth++;
    }
    return depth;
}

// The box is three times as tall as it is wide: a range of 5 reaches 5 columns to either side but
// 15 rows up and down.
int CountGrowingPlantTiles(int x, int y, int range, int type) {
    return Growth::Count(x - range, y - 3 * range, x + range, y + 3 * range, type);
}

/// Keeps a piece's look while it is one of the given frames of its sheet, and draws a new one otherwise.
void KeepLookWithin(int x, int y, int first, int last) {
    const Tile tile = Main::tile(x, y);
    tile.frameY(0);
    // A look that already fits is kept, so repeated checks neither redraw the piece nor send it
    // again. With a single permitted frame no die is thrown.
    if (const int look = tile.frameX() / kFrameStep; look < first || look > last) {
        tile.frameX((first == last ? first : GenDice::Between(first, last)) * kFrameStep);
        Growth::Send(x, y);
    }
}

void Uproot(int x, int y) {
    Growth::Kill(x, y);
    SquareTileFrame(x, y);
}

bool CanUnderwaterPlantGrowHere(int type, int x, int y, bool ignoreSelf) {
    const Tile ground = Main::tile(x, y + 1);
    // ignoreSelf lets a standing piece be checked by the same rules, as its own tile would
    // otherwise fail the test for an empty cell. The piece needs water in its own cell and in the
    // two above it.
    return InWorld(x, y, 50) && (ignoreSelf || !Main::tile(x, y).active()) && Growth::HoldsWater(x, y) &&
           Growth::HoldsWater(x, y - 1) && Growth::HoldsWater(x, y - 2) && ground.nactive() &&
           (TileID::Sets::Conversion::Sand[ground.type()] || ground.type() == type) &&
           IsWallOfWaterWeeds(Main::tile(x, y).wall());
}

void GrowSeaweed(int x, int y) {
    if (Main::tile(x, y - 1).active() || Main::tile(x, y - 2).active()) {
        return;
    }
    // The draw decides nothing, but a seed's world depends on it.
    GenDice::Next(1);
    // The new piece goes to y - 1, so the two cells above that one must be full of liquid.
    if (Main::tile(x, y - 2).liquid() < 255 || Main::tile(x, y - 3).liquid() < 255 ||
        Growth::Count(x - 4, y, x + 4, y + 12, TileID::Seaweed) > 30) {
        return;
    }
    const int height = Max(0, Min(SolidRowBelow(x, y), Main::maxTilesY - 50) - y);
    // Height is the distance from y to the solid row below, and the limit is drawn anew on each
    // call. At height 10 a draw of 0 to 6 out of 0 to 19 lets it grow; from 17 up nothing does.
    if (height < 17 - GenDice::Next(20)) {
        PlaceTile(x, y - 1, TileID::Seaweed, true);
        Growth::Send(x, y - 1);
    }
}

} // namespace

bool IsWallOfWaterWeeds(int wall) {
    return Growth::IsGreenWall(wall) || IsAnyOf(wall, {WallID::None, WallID::CorruptGrassUnsafe, WallID::MushroomUnsafe,
                                                       WallID::CrimsonGrassUnsafe});
}

bool PlantSeaOat(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.wall() != WallID::None || tile.active() || tile.liquid() > 0 || !SolidTileAllowBottomSlope(x, y + 1) ||
        !TileID::Sets::Conversion::Sand[Main::tile(x, y + 1).type()] || !SeaOatWaterCheck(x, y)) {
        return false;
    }
    // The five looks all belong to the first stage; growing shifts frameX by a whole stage and so
    // keeps the look drawn here.
    Growth::Sprout(x, y, TileID::SeaOats, GenDice::Next(5) * kFrameStep);
    Growth::Send(x, y);
    return true;
}

bool CheckSeaOat(int x, int y) {
    if (SeaOatWaterCheck(x, y)) {
        return true;
    }
    Growth::Kill(x, y);
    return false;
}

bool GrowSeaOat(int x, int y) {
    if (const Tile tile = Main::tile(x, y); tile.frameX() < 2 * kSeaOatStageWidth) {
        tile.OffsetFrameX(kSeaOatStageWidth);
    }
    Growth::Send(x, y);
    return false;
}

bool PlaceBamboo(int x, int y) {
    const int vigour = GenDice::Between(1, 20);
    const int ground = Main::tile(x, y + 1).type();
    // Walls rule bamboo out only down to the surface row; below it they don't matter.
    if ((Main::tile(x, y).wall() != WallID::None && y <= Main::worldSurface) ||
        Cells::Holds(x, y, TileID::MinecartTrack) || !IsAnyOf(ground, {TileID::Bamboo, TileID::JungleGrass})) {
        return false;
    }
    if (const int depth = GetWaterDepth(x, y); depth < 2 || depth > 5) {
        return false;
    }

    int crowding = CountGrowingPlantTiles(x, y, 5, TileID::Bamboo);
    int height = 1;
    if (ground == TileID::Bamboo) {
        // Counts the new piece too: with bamboo at y + 1 to y + 3 and soil at y + 4, the height is
        // 4.
        height = SolidRowBelow(x, y + 1) - y;
        // With a crowding of 30, a divisor of 10 and a height of 4, vigour must be at least 7.
        if (vigour < crowding / GenDice::Between(1, 20) + height) {
            return false;
        }
    } else {
        // Starting a new stalk is made harder than raising an old one. At height 1, up to 13
        // pieces nearby pass any limit drawn below, and 34 or more fail them all.
        crowding += 25;
    }
    if (crowding + 2 * height > GenDice::Between(40, 60)) {
        return false;
    }
    Growth::Sprout(x, y, TileID::Bamboo);
    SquareTileFrame(x, y);
    return true;
}

void CheckBamboo(int x, int y) {
    if (!Main::tile(x, y + 1).IsLoaded()) {
        return;
    }
    if (!Cells::Holds(x, y + 1, TileID::JungleGrass, TileID::Bamboo)) {
        Uproot(x, y);
        return;
    }
    if (!Main::tile(x, y - 1).IsLoaded() || !Main::tile(x, y).IsLoaded()) {
        return;
    }
    const bool below = Cells::Holds(x, y + 1, TileID::Bamboo);
    if (Cells::Holds(x, y - 1, TileID::Bamboo)) {
        // Frames 1 to 4 are the bottom of a stalk, 5 to 14 its middle, 15 to 19 its tip and 0 a
        // lone piece.
        below ? KeepLookWithin(x, y, 5, 14) : KeepLookWithin(x, y, 1, 4);
    } else {
        below ? KeepLookWithin(x, y, 15, 19) : KeepLookWithin(x, y, 0, 0);
    }
}

bool PlaceUnderwaterPlant(int type, int x, int y) {
    if (!CanUnderwaterPlantGrowHere(type, x, y, false)) {
        return false;
    }
    Cells::Flatten(x, y + 1);
    Growth::Sprout(x, y, type);
    SquareTileFrame(x, y);
    return true;
}

void CheckUnderwaterPlant(int type, int x, int y) {
    if (!CanUnderwaterPlantGrowHere(type, x, y, true)) {
        Uproot(x, y);
    } else if (Cells::Holds(x, y - 1, type)) {
        KeepLookWithin(x, y, 1, 7);
    } else if (Cells::Holds(x, y + 1, type)) {
        // Frame 7 is in this range and in the one above, so a piece showing it keeps its look when
        // it gains or loses a neighbour on top.
        KeepLookWithin(x, y, 7, 12);
    } else {
        KeepLookWithin(x, y, 0, 0);
    }
}

void GrowCheckSeaweed(int x, int y) {
    if (!Main::LogicHost()) {
        return;
    }
    const Tile tile = Main::tile(x, y);
    // A cell that is not seaweed passes on the water above it alone, which is how the first piece
    // starts from the ground. Seaweed must be deep in water itself too; otherwise it dies on about
    // half of the calls.
    if ((tile.type() != TileID::Seaweed || tile.liquid() >= 200) && Main::tile(x, y - 1).liquid() >= 200) {
        GrowSeaweed(x, y);
    } else if (Cells::Holds(x, y, TileID::Seaweed) && GenDice::OneIn(2)) {
        Growth::Kill(x, y);
    }
}

} // namespace sod::WorldGen
