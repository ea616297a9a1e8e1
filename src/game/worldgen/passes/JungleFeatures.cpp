// The jungle's hives and shrines.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/HiveBiome.h"
#include "game/worldgen/biomes/HoneyPatchBiome.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

// Scatters 0 to 4 patches in a ring 30 to 90 cells from the hive. A distance of 60 at angle 0
// lands 60 columns to the right on the same row. Crowded surroundings may yield fewer, since the
// attempts are capped.
void PlaceHoneyPatches(HoneyPatchBiome& honey, Point hive) {
    int wanted = GenDice::Next(5);
    for (int attempt = 0; attempt < 10000 && wanted > 0; attempt++) {
        const double distance = GenDice::NextDouble() * 60 + 30;
        const double angle = GenDice::NextDouble() * ToDouble(MathHelper::TwoPi);
        const Point site = hive + Point(ToInt(distance * std::cos(angle)), ToInt(distance * std::sin(angle)));
        // The column margin is tested first, so Place is not called for a site within 50 columns
        // of either edge.
        if (site.X > 50 && site.X < Main::maxTilesX - 50 && honey.Place(site, Deref(GenVars::structures))) {
            wanted--;
        }
    }
}

// Picks the wall that matches the shrine's brick. A brick that is not listed gives a shrine
// without a back wall.
int ShrineWall(int brick) {
    switch (brick) {
    case TileID::IridescentBrick:
        return WallID::IridescentBrick;
    case TileID::Mudstone:
        return WallID::MudstoneBrick;
    case TileID::RichMahogany:
        return WallID::RichMaogany;
    case TileID::TinBrick:
        return WallID::TinBrick;
    case TileID::GoldBrick:
        return WallID::GoldBrick;
    default:
        return WallID::None;
    }
}

// Works from a solid block inwards: fill, hollow out, light, open the sides, then add footing and
// roof. The order matters, because each step cuts into or builds on the one before. Half sizes of
// 2 give a room of 5 by 5 in a shell of 7 by 7.
void BuildShrine(int x, int y, int halfWidth, int halfHeight) {
    constexpr int kTorchStyle = 3;
    const int left = x - halfWidth;
    const int right = x + halfWidth;
    const int top = y - halfHeight;
    const int bottom = y + halfHeight;
    // The block is one cell larger than the room on every side, which leaves the walls standing
    // after the next step. Liquid is drained here too, so the room starts dry.
    Cells::ForEach(left - 1, top - 1, right + 1, bottom + 1, [](int i, int j) {
        Cells::Put(i, j, GenVars::jungleHut);
        Main::tile(i, j).liquid(0);
        Main::tile(i, j).lava(false);
    });
    Cells::ForEach(left, top, right, bottom, [](int i, int j) {
        Main::tile(i, j).active(false);
        Main::tile(i, j).wall(ShrineWall(GenVars::jungleHut));
    });
    // The torch goes above the three rows that are opened next, so cutting the doorway can't
    // remove it. With y 100 and half height 2 it lands on row 98 or 99, and rows 100 to 102 are
    // opened. The tile is read back to learn whether the placement worked.
    GenDice::Retry(100, [&] {
        const Point torch{GenDice::Between(left, right), GenDice::Next(top, bottom - 2)};
        PlaceTile(torch.X, torch.Y, TileID::Torches, true, false, -1, kTorchStyle);
        return Main::tile(torch.X, torch.Y).type() == TileID::Torches;
    });
    // Reaching one column past the room on both sides cuts a doorway three cells high through each
    // side wall. The floor at bottom + 1 stays.
    Cells::ForEach(left - 1, bottom - 2, right + 1, bottom, [](int i, int j) { Main::tile(i, j).active(false); });
    for (int i = left - 1; i <= right + 1; i++) {
        // Props up the floor with at most four rows of mud in each column, stopping at the first
        // tile already there, so existing ground is kept.
        for (int j = bottom + 2; j < bottom + 6 && !Main::tile(i, j).active(); j++) {
            Cells::Put(i, j, TileID::Mud);
        }
    }
    int roofRow = top - 2;
    // Each roof row is 2 * reach + 3 wide and loses 1 or 2 cells per side. Over a shell 9 wide, a
    // reach of 2 and then 0 gives rows of 7 and 3.
    for (int reach = halfWidth - GenDice::Next(1, 3); reach >= 0; reach -= GenDice::Next(1, 3)) {
        for (int i = x - reach - 1; i <= x + reach + 1; i++) {
            Cells::Put(i, roofRow, GenVars::jungleHut);
        }
        roofRow--;
    }
}

bool TryShrine() {
    // Picks the half of the world away from the dungeon.
    const int x = GenDice::Next(40, Main::maxTilesX / 2 - 40) + (GenVars::dungeonSide < 0 ? Main::maxTilesX / 2 : 0);
    const int y = GenDice::Next(ToInt(Main::worldSurface + Main::rockLayer) / 2, Main::maxTilesY - 400);
    const Point half{GenDice::Next(2, 4), GenDice::Next(2, 4)};
    if (Main::tile(x, y).type() != TileID::JungleGrass) {
        return false;
    }
    // Samples every third cell of the surroundings, 400 in all, and gives up near hives, the
    // temple or another shrine of these bricks.
    for (int i = x - 30; i < x + 30; i += 3) {
        for (int j = y - 30; j < y + 30; j += 3) {
            if (Cells::Holds(i, j, TileID::Hive, TileID::HoneyBlock, TileID::LihzahrdBrick, TileID::IridescentBrick,
                             TileID::Mudstone) ||
                IsAnyOf(Main::tile(i, j).wall(), {WallID::HiveUnsafe, WallID::LihzahrdBrickUnsafe})) {
                return false;
            }
        }
    }
    const Rectangle area(x - half.X - 1, y - half.Y - 1, half.X + 1, half.Y + 1);
    if (!GenVars::structures->CanPlace(area, 1)) {
        return false;
    }
    BuildShrine(x, y, half.X, half.Y);
    GenVars::JChestX[GenVars::numJChests] = x;
    GenVars::JChestY[GenVars::numJChests] = y;
    GenVars::numJChests++;
    GenVars::structures->AddProtectedStructure(area);
    return true;
}

} // namespace

void HivesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Hives].Value());
    // The count may be fractional, and the loop runs while anything is left. With drunkWorldGen a
    // count of 6 becomes 4.002, which still allows five hives.
    double wanted = (GenDice::Next(Cells::WidthScale() * 5, Cells::WidthScale() * 8) + 1) * (drunkWorldGen ? 0.667 : 1);
    auto hive = Deref(GenVars::configuration).CreateBiome<HiveBiome>();
    auto honey = Deref(GenVars::configuration).CreateBiome<HoneyPatchBiome>();
    for (int attempt = 0; attempt < 10000 && wanted > 0; attempt++) {
        Point site = RandomWorldPoint(ToInt(Main::worldSurface + Main::rockLayer) / 2, 20, 300, 20);
        // The first site is rolled even when this one replaces it, so both use up random draws.
        // Here hives may start right at worldSurface.
        if (drunkWorldGen) {
            site = RandomWorldPoint(ToInt(Main::worldSurface), 20, 300, 20);
        }
        if (hive.Place(site, Deref(GenVars::structures))) {
            wanted--;
            PlaceHoneyPatches(honey, site);
        }
    }
}

void JungleChestsPass(GenerationProgress&, const GameConfiguration&) {
    // Unused, but the worlds of known seeds depend on these two draws.
    genRand().Next();
    genRand().Next();
    const double count = Cells::WidthScale() * GenDice::Next(7, 12);
    for (int i = 0; i < count;) {
        // A failed search counts double, so a crowded jungle ends the pass sooner: with a count of
        // 7, four failures in a row finish it.
        i += GenDice::Retry(Main::maxTilesX * 10 + 1, TryShrine) ? 1 : 2;
    }
    Main::tileSolid[TileID::Traps] = false;
}

void LarvaPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    Main::tileSolid[TileID::HoneyBlock] = true;
    for (int i = 0; i < GenVars::numLarva; i++) {
        const Point larva(GenVars::larvaX[i], GenVars::larvaY[i]);
        for (int x = larva.X - 1; x <= larva.X + 1; x++) {
            // Clears a space 3 by 3 and lays a hive floor under it before the larva is placed, so
            // that it has both room and support.
            for (int y = larva.Y - 2; y <= larva.Y; y++) {
                Main::tile(x, y).active(false);
            }
            Cells::Put(x, larva.Y + 1, TileID::Hive);
            Cells::Flatten(x, larva.Y + 1);
        }
        PlaceTile(larva.X, larva.Y, TileID::Larva, true);
    }
    // tileSolid is shared between passes, so these values outlast this one. TemplePass sets the
    // same two entries to false.
    Main::tileSolid[TileID::WoodenSpikes] = true;
    Main::tileSolid[TileID::BreakableIce] = true;
}

} // namespace sod::WorldGen
