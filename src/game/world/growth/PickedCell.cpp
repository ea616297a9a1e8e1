/*
 * Carries out the growth that one visit of the world update brings to a single cell: grass,
 * thorns, icicles, moss, tall jungle plants, wall infection and vines. The cell's type and
 * activity are kept as they were at the pick, while `tile` goes on reading and writing the live
 * cell, so the two can differ once a step has changed something. Steps that depend on an earlier
 * one therefore read `tile` or are handed the current type. Chance is rolled inside the steps, and
 * changes made here directly are sent on by the Growth helpers.
 */
#include "game/world/growth/PickedCell.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/NPC.h"
#include "game/npc/town/TownSpawning.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Creepers.h"
#include "game/world/growth/Grass.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

constexpr int kMargin = 10;

/// The 3 by 3 block around a cell, kept off the world's edges.
Rectangle BlockAround(int x, int y) {
    // Near an edge the block shrinks instead of moving: at x = 10 it starts at column 10 and is
    // two wide, not three from column 9.
    return Rectangle::Intersect({x - 1, y - 1, 3, 3},
                                {kMargin, kMargin, Main::maxTilesX - 2 * kMargin, Main::maxTilesY - 2 * kMargin});
}

/// Infects a green wall near the cell, if one of the infection's tiles is near too.
void InfectWall(const PickedCell& cell, int wallDist, int newWall, std::integral auto... tiles) {
    // The wall to change is drawn close to the picked cell, but the search for infected tiles is
    // centred on the picked cell itself. That box reaches wallDist cells left and up and one fewer
    // right and down.
    const Point target = Point(cell.x, cell.y) + Point{GenDice::Between(-2, 2), GenDice::Between(-2, 2)};
    const Tile tile = Main::tile(target.X, target.Y);
    // Only the hallow is held back by jungle walls; the other two infections have no such
    // exception here.
    const bool resists =
        newWall == WallID::HallowedGrassUnsafe && IsAnyOf(tile.wall(), {WallID::JungleUnsafe, WallID::Jungle});
    if (InWorld(target.X, target.Y, kMargin) && Growth::IsGreenWall(tile.wall()) && !resists &&
        Growth::Count(cell.x - wallDist, cell.y - wallDist, cell.x + wallDist - 1, cell.y + wallDist - 1, tiles...) >
            0) {
        tile.wall(newWall);
        Growth::Send(target.X, target.Y);
    }
}

// A vine and the block that it hangs from. Both odds are "one in N" for each visit that finds room
// for a vine.
struct CaveVine {
    int anchor;
    int vine;
    int oddsToStart;
    int oddsToLengthen;
};

// With these numbers a visit to jungle grass starts a vine one time in 30, and a visit to a jungle
// vine lengthens it one time in 10.
constexpr CaveVine kCaveVines[] = {
    {TileID::JungleGrass, TileID::JungleVines, 30, 10},
    {TileID::MushroomGrass, TileID::MushroomVines, 70, 7},
    {TileID::AshGrass, TileID::AshVines, 70, 7},
};

} // namespace

bool PickedCell::IsIce() const {
    return IsAnyOf(type,
                   {TileID::SnowBlock, TileID::IceBlock, TileID::CorruptIce, TileID::HallowedIce, TileID::FleshIce});
}

bool PickedCell::IsMoss() const {
    return Main::tileMoss[type] || TileID::Sets::tileMossBrick[type];
}

// The type is compared first, so the search for the boss runs only for its own thorns.
void PickedCell::WitherBossThorns() const {
    if (type == TileID::DezazudiThorns && !NPC::AnyNPCs(NPCID::Dezazudi)) {
        Growth::Kill(x, y);
    }
}

// Does not test that the cell is empty; that choice is left to the caller.
void PickedCell::UpdateEmpty(bool checkNPCSpawns) const {
    if (tile.wall() == WallID::SpiderUnsafe && tile.liquid() == 0) {
        GrowWeb(x, y);
    }
    if (checkNPCSpawns) {
        TrySpawningTownNPC(x, y);
    }
}

void PickedCell::GrowGrass(bool underground) const {
    const Rectangle block = BlockAround(x, y);
    UpdateWorld_GrassGrowth(x, y, block.X, block.Right(), block.Y, block.Bottom(), underground);
}

void PickedCell::GrowGrassAndThorns(bool underground) const {
    GrowGrass(underground);
    // Read from the live cell, since the grass step just before could have changed it and `type`
    // would still hold the old value.
    const int thorn = tile.type();
    if (IsAnyOf(thorn, {TileID::CorruptThorns, TileID::CrimsonThorns}) && GenDice::OneIn(3)) {
        GrowSpike(x, y, thorn, thorn == TileID::CorruptThorns ? TileID::CorruptGrass : TileID::CrimsonGrass);
    }
}

void PickedCell::GrowIcicle() const {
    // The count is of cells, not of whole icicles: one stalactite cell within three columns is
    // tolerated, two are not.
    if (Main::rand().Next(10) == 0 && Cells::Ground(x, y + 1, y + 3) == y + 3 &&
        Growth::Count(x - 3, y, x + 3, y + 3, TileID::Stalactite) <= 1) {
        PlaceTight(x, y + 1);
        SquareTileFrame(x, y + 1);
        Growth::SendIfPlaced(x, y + 1, 1, 2);
    }
}

// Half of the calls end at once. The rest creep over the neighbouring rock, and one in six of
// those also tries to sprout long moss, which makes one call in twelve.
void PickedCell::SpreadMoss() const {
    if (GenDice::NextDouble() >= 0.5) {
        return;
    }
    bool changed = false;
    Cells::ForArea(BlockAround(x, y), [&](int i, int j) {
        if (!Cells::Holds(i, j, TileID::Stone, TileID::GrayBrick)) {
            return;
        }
        const int rock = Main::tile(i, j).type();
        // The result depends on the rock as well as on the moss, because stone and brick carry
        // different tiles of the same colour.
        const int moss = MossConversion(type, rock);
        SpreadGrass(i, j, rock, moss, false, tile.BlockColorAndCoating());
        // The spreading may have been refused, so the cell is read back before it is framed and
        // counted as a change.
        if (Main::tile(i, j).type() == moss) {
            changed = true;
            SquareTileFrame(i, j);
        }
    });
    if (changed) {
        Growth::SendAround(x, y, 3);
    }

    if (!GenDice::OneIn(6)) {
        return;
    }
    // Long moss goes on one random side of the moss, and only if that side is empty.
    const auto [i, j] = Point(x, y) + Cells::kSides[GenDice::Next(4)];
    if (!Main::tile(i, j).active()) {
        if (PlaceTile(i, j, TileID::LongMoss, true)) {
            Main::tile(i, j).CopyPaintAndCoating(tile);
        }
        Growth::SendIfPlaced(i, j);
    }
}

void PickedCell::RaiseJunglePlant() const {
    // The frames from here on are spores and other special plants.
    constexpr int kFirstSpecialFrame = 144;
    constexpr int kFirstFlowerFrame = 162;
    if (tile.frameX() >= kFirstSpecialFrame) {
        return;
    }
    // Three plants in four keep their look as they grow tall; the fourth takes one of eight flower
    // frames, from 162 on.
    if (Main::rand().Next(4) == 0) {
        tile.frameX(kFirstFlowerFrame + GenDice::Next(8) * kFrameStep);
    }
    tile.type(TileID::JunglePlants2);
    Growth::Send(x, y);
}

void PickedCell::SpreadInfectedWalls(int wall, int wallDist) const {
    if (!AllowedToSpreadInfections) {
        return;
    }
    // An inactive cell can still carry a type, so it is given -1, which equals none of the grasses
    // below.
    const int grass = active ? type : -1;
    // Either the wall or the grass is enough, and the first match wins: a crimson wall behind
    // corrupt grass spreads crimson, not corruption.
    if (IsAnyOf(wall, {WallID::CrimsonGrassUnsafe, WallID::CrimstoneUnsafe}) || grass == TileID::CrimsonGrass) {
        InfectWall(*this, wallDist, WallID::CrimsonGrassUnsafe, TileID::CrimsonGrass, TileID::FleshIce,
                   TileID::CrimsonPlants, TileID::Crimstone, TileID::CrimsonVines, TileID::Crimsand,
                   TileID::CrimsonThorns, TileID::CrimsonJungleGrass);
    } else if (IsAnyOf(wall, {WallID::EbonstoneUnsafe, WallID::CorruptGrassUnsafe}) || grass == TileID::CorruptGrass) {
        InfectWall(*this, wallDist, WallID::CorruptGrassUnsafe, TileID::Demonite, TileID::CorruptGrass,
                   TileID::CorruptPlants, TileID::Ebonstone, TileID::CorruptThorns, TileID::Ebonsand,
                   TileID::CorruptIce, TileID::CorruptVines, TileID::CorruptJungleGrass);
    } else if (wall == WallID::HallowedGrassUnsafe || grass == TileID::HallowedGrass) {
        InfectWall(*this, wallDist, WallID::HallowedGrassUnsafe, TileID::HallowedGrass, TileID::HallowedPlants,
                   TileID::HallowedPlants2, TileID::HallowedVines, TileID::Pearlsand, TileID::Pearlstone,
                   TileID::HallowedIce);
    }
    SpreadDesertWalls(wallDist, x, y);
}

void PickedCell::GrowCaveVine(int typeNow) const {
    // No tile appears in two rows of the table, so at most one row fits `typeNow`. Nearby vines
    // are checked before the dice are rolled.
    for (const auto [anchor, vine, oddsToStart, oddsToLengthen] : kCaveVines) {
        if ((typeNow == anchor || typeNow == vine) && GrowMoreVines(x, y) &&
            GenDice::OneIn(typeNow == vine ? oddsToLengthen : oddsToStart)) {
            ExtendVine(x, y, vine, anchor);
        }
    }
}

} // namespace sod::WorldGen
