// What explorers come across in caves: crystals, statues, pots, loose gems, webs and stalactites.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/sky/StarGame.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/growth/Trees.h"
#include "game/world/objects/Pots.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/LifeCrystals.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"
#include "game/worldgen/structures/TrapPlacing.h"

namespace sod::WorldGen {

namespace {

// The highest row lies a third of the way from the surface to the rock layer: with those at 300
// and 450 it is 350. Both rolls are made in the inverted world, though only the second is used.
int RollFindRow() {
    const int y = GenDice::Next(ToInt(Main::worldSurface * 2 + Main::rockLayer) / 3, Main::maxTilesY - 300);
    return remixWorldGen ? GenDice::Next(Main::worldSurface, Main::maxTilesY - 400) : y;
}

// Tries one random spot for the statue at this index and tells whether it now stands there. The
// list entry holds the tile type in X and the style in Y.
bool TryStatue(int index) {
    const Point16 statue = GenVars::statueList[index];
    int x = 0;
    int floor = Main::maxTilesY;
    // Ocean columns are given the world's height as their floor, the same value that stands for no
    // ground found, so both cases roll again.
    while (floor >= Main::maxTilesY) {
        x = GenDice::Next(20, Main::maxTilesX - 20);
        const int start = RollFindRow();
        floor = oceanDepths(x, start) ? Main::maxTilesY : Cells::Ground(x, start, Main::maxTilesY);
    }
    if (!Main::tile(x, floor - 1).shimmer()) {
        PlaceTile(x, floor - 1, statue.X, true, true, -1, statue.Y);
    }
    // Placing can fail without notice, so the cell itself is checked. The trap is added only once
    // the statue really stands.
    if (!Cells::Holds(x, floor - 1, statue.X)) {
        return false;
    }
    if (GenVars::StatuesWithTraps.Contains(index)) {
        PlaceStatueTrap(x, floor - 1);
    }
    return true;
}

void StackBoulders() {
    // Boulders count as solid just for this step, so that one can rest on others.
    Main::tileSolid[TileID::Boulder] = true;
    for (int i = 0; i < ToInt(Cells::WorldArea() * 0.0004) / (remixWorldGen ? 2 : 1); i++) {
        const int x = GenDice::Next(50, Main::maxTilesX - 50);
        const int y =
            Cells::Ground(x, GenDice::Next(Main::worldSurface, Main::maxTilesY - 250), Main::maxTilesY - 250) - 1;
        if (!Main::tile(x, y).shimmer()) {
            // Two boulders side by side and a third on top, one column in and two rows up.
            for (const Point step : {Point(0, 0), Point(2, 0), Point(1, -2)}) {
                PlaceTile(x + step.X, y + step.Y, TileID::Boulder, true);
            }
        }
    }
    Main::tileSolid[TileID::Boulder] = false;
}

int RollPotStyle(int x, int y) {
    // The first of each place's three styles.
    enum Family {
        Ice = 4,
        Jungle = 7,
        Dungeon = 10,
        Underworld = 13,
        Corrupt = 16,
        Crimson = 22,
        Temple = 28,
        Marble = 31,
        Desert = 34
    };

    const int floor = Main::tile(x, y + 1).type();
    // Every rule is tested and the last one that applies wins, so the order is a ranking. Marble
    // ground in the underworld first gets a style from 31 to 33, then one from 13 to 15. Where no
    // rule applies, the style stays between 0 and 3.
    const std::pair<bool, Family> rules[] = {
        {IsAnyOf(floor, {TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce}), Ice},
        {floor == TileID::JungleGrass, Jungle},
        {Main::wallDungeon[Main::tile(x, y).wall()], Dungeon},
        {IsAnyOf(floor,
                 {TileID::BlueDungeonBrick, TileID::GreenDungeonBrick, TileID::PinkDungeonBrick,
                  TileID::CrackedBlueDungeonBrick, TileID::CrackedGreenDungeonBrick, TileID::CrackedPinkDungeonBrick}),
         Dungeon},
        {IsAnyOf(floor, {TileID::Demonite, TileID::CorruptGrass, TileID::Ebonstone}), Corrupt},
        {IsAnyOf(floor, {TileID::CrimsonGrass, TileID::FleshIce, TileID::Crimstone, TileID::Crimtane}), Crimson},
        {floor == TileID::LihzahrdBrick, Temple},
        {floor == TileID::Marble, Marble},
        {IsAnyOf(Main::tile(x, y).wall(), {WallID::HardenedSand, WallID::Sandstone}), Desert},
        {y > Main::UnderworldLayer(), Underworld}};
    int style = GenDice::Next(0, 4);
    for (const auto& [applies, family] : rules) {
        if (applies) {
            style = family + GenDice::Next(3);
        }
    }
    return style;
}

/// The last pots go to the surface and to the underworld.
void PlaceOnePot(double shareDone) {
    // Failures add up over all the walks for this pot, not for each walk.
    int failures = 0;
    for (int walk = 0; walk < GenDice::kManyTries; walk++) {
        int y = GenDice::Next(GenVars::worldSurfaceHigh, Main::maxTilesY - 10);
        // Past three quarters of the pots the walk starts at the low surface line, and past 93
        // percent at 150 rows above the bottom.
        if (shareDone > 0.75) {
            y = shareDone > 0.93 ? Main::maxTilesY - 150 : ToInt(GenVars::worldSurfaceLow);
        }
        const int x = GenDice::Next(20, Main::maxTilesX - 20);
        // First goes down to solid ground that has neither lava nor shimmer directly above it.
        while (y < Main::maxTilesY - 20 && !(Main::tile(x, y).active() && Main::tileSolid[Main::tile(x, y).type()] &&
                                             !Main::tile(x, y - 1).lava() && !Main::tile(x, y - 1).shimmer())) {
            y++;
        }
        // Then carries on from the row beneath that ground and tries a pot at each row, so it also
        // reaches the caves below.
        while (++y < Main::maxTilesY - 20) {
            // Above the surface line only cells with a wall behind them qualify. Skipped rows do
            // not count as failures.
            if (y < Main::worldSurface && Main::tile(x, y).wall() == WallID::None) {
                continue;
            }
            const int style = RollPotStyle(x, y);
            if ((!oceanDepths(x, y) && !Main::tile(x, y).shimmer() && PlacePot(x, y, TileID::Pots, style)) ||
                ++failures >= 10000) {
                return;
            }
        }
    }
}

int RollGemStyle() {
    // The repeats are weights: of twelve entries, styles 0 and 1 have three each, 2 and 3 two
    // each, and 4 and 5 one each.
    return genRand().NextFromList({0, 0, 0, 1, 1, 1, 2, 2, 3, 3, 4, 5});
}

// Rolls the style once, so the whole cluster is of one kind. The box is left + right columns wide:
// 2 and 3 cover x - 2 to x + 2, five columns. Occupied cells are left alone.
void PlaceGemCluster(int x, int y, auto rollStyle) {
    const int left = GenDice::Next(1, 4);
    const int right = GenDice::Next(1, 4);
    const int up = GenDice::Next(1, 4);
    const int down = GenDice::Next(1, 4);
    const int style = rollStyle();
    Cells::ForEach(x - left, y - up, x + right - 1, y + down - 1, [&](int i, int j) {
        if (!Main::tile(i, j).active()) {
            PlaceTile(i, j, TileID::ExposedGems, true, false, -1, style);
        }
    });
}

void WebNest(int x, int y) {
    // The cell is drained whether or not a web follows.
    Main::tile(x, y).liquid(0);
    Main::tile(x, y).lava(false);
    // One cell in ten stays bare, and the reach of the search for a solid block is rolled anew for
    // each cell, which makes the webs uneven.
    if (!Main::tile(x, y).active() && !GenDice::OneIn(10) &&
        Cells::AnyAround(x, y, GenDice::Next(2, 5), [](int i, int j) { return SolidTile(i, j); })) {
        PlaceTile(x, y, TileID::Cobweb, true);
        TileFrame(x, y);
    }
}

/// Squares off the block on one side of a cell, if there is room for a spike on the other.
void MakeRoomForSpike(int x, int y, int side) {
    // With side -1 the block above is squared off, provided the cell itself and the one below are
    // empty.
    if (!Main::tile(x, y).active() && !Main::tile(x, y - side).active()) {
        Main::tile(x, y + side).slope(0);
    }
}

void DressCavern(int x, int y) {
    // Seven tree types follow one another from TreeTopaz on. A tree may fill this cell, which is
    // why the test for an empty cell comes after it.
    if ((Main::tenthAnniversaryWorld || drunkWorldGen || GenDice::OneIn(5)) && Main::tile(x, y - 1).liquid() == 0) {
        TryGrowingTreeByType(TileID::TreeTopaz + GenDice::Next(7), x, y);
    }
    if (oceanDepths(x, y) || Main::tile(x, y).active() || !GenDice::OneIn(5)) {
        return;
    }
    // Looks at ceiling and floor alike, so a spike may hang or stand. The placing below is tried
    // once, whatever the two sides hold.
    for (const int side : {-1, 1}) {
        if (const int type = Main::tile(x, y + side).type();
            IsAnyOf(type, {TileID::Stone, TileID::Ebonstone, TileID::SnowBlock, TileID::IceBlock, TileID::Crimstone}) ||
            Main::tileStone[type] || Main::tileMoss[type]) {
            MakeRoomForSpike(x, y, side);
        }
    }
    PlaceTight(x, y);
}

void DressOverhang(int x, int y) {
    // Ceiling and floor have separate rolls of one in five. Ceilings accept four kinds of block,
    // floors only the two evil stones.
    if (IsAnyOf(Main::tile(x, y - 1).type(),
                {TileID::Ebonstone, TileID::SnowBlock, TileID::IceBlock, TileID::Crimstone}) &&
        GenDice::OneIn(5)) {
        MakeRoomForSpike(x, y, -1);
        PlaceTight(x, y);
    }
    if (IsAnyOf(Main::tile(x, y + 1).type(), {TileID::Crimstone, TileID::Ebonstone}) && GenDice::OneIn(5)) {
        MakeRoomForSpike(x, y, 1);
        PlaceTight(x, y);
    }
}

} // namespace

void LifeCrystalsPass(GenerationProgress& progress, const GameConfiguration&) {
    if (getGoodWorldGen) {
        Main::tileSolid[TileID::Obsidian] = false;
    }
    FedBigOwls();
    progress.SetMessage(Lang::gen[GenText::LifeCrystals].Value());
    // A world of 4200 by 1200 cells gives 100.8, so 100 crystals before the two factors. Progress
    // is measured against this plain number.
    const double usual = Cells::WorldArea() * 0.00002;
    const int count = ToInt(usual * (tenthAnniversaryWorldGen ? 1.2 : 1) * Main::starGameMath(0.2));
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, usual);
        // A crystal that finds no place in 10000 tries is dropped, and the loop moves on to the
        // next.
        GenDice::Retry(10000, [] {
            // The row has its own variable because the order in which call arguments are evaluated
            // is unspecified. Rolling both inside the call could give different worlds for the
            // same seed.
            const int y = RollFindRow();
            return AddLifeCrystal(GenDice::Next(Main::offLimitBorderTiles, Main::maxTilesX - Main::offLimitBorderTiles),
                                  y);
        });
    }
    Main::tileSolid[TileID::Hive] = false;
}

void StatuesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Statues].Value());
    // With a width scale of 1 this goes through the list of statues twice.
    int count = ToInt(Cells::WidthScale() * (2 * GenVars::statueList.Count()));
    if (goFlintWorldGen) {
        count *= tenthAnniversaryWorldGen || fedBigOwls ? 3 : 15;
    }
    count = ToInt(count * Main::starGameMath(0.2));
    int index = 0;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        // The index moves on only after a success, so a statue that found no spot is tried again
        // in the next round. Past the end of the list it wraps to the start.
        if (GenDice::Retry(10000, [index] { return TryStatue(index); })) {
            index = (index + 1) % GenVars::statueList.Count();
        }
    }
}

void PotsPass(GenerationProgress& progress, const GameConfiguration&) {
    // PlaceOnePot looks for ground by these flags, so they must be set before the first pot.
    Main::tileSolid[TileID::Traps] = true;
    Main::tileSolid[TileID::ActiveStoneBlock] = true;
    progress.SetMessage(Lang::gen[GenText::Pots].Value());
    if (goFlintWorldGen) {
        StackBoulders();
    }
    // A world of 4200 by 1200 cells gives 4032 pots before the factor. Those after number 3024
    // then start from the surface, and the last seven percent near the bottom.
    const double count = Cells::WorldArea() * 0.0008 * Main::starGameMath(0.2);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        PlaceOnePot(i / count);
    }
}

void WebsAndHoneyPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    Cells::ForEach(100, hungerwildWorldGen ? 50 : ToInt(Main::worldSurface), Main::maxTilesX - 101,
                   Main::maxTilesY - 101, [](int x, int y) {
                       if (Main::tile(x, y).wall() == WallID::SpiderUnsafe) {
                           WebNest(x, y);
                       } else if (Main::tile(x, y).wall() == WallID::HiveUnsafe) {
                           // Liquid already lying in a hive becomes honey; dry cells stay dry.
                           if (Main::tile(x, y).liquid() > 0) {
                               Main::tile(x, y).honey(true);
                           }
                           if (GenDice::OneIn(3)) {
                               PlaceTight(x, y);
                           }
                       }
                   });
}

void GemsInIceBiomePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    for (int i = 0; i < Main::maxTilesX * 0.25; i++) {
        const int y = remixWorldGen ? GenDice::Next(Main::worldSurface, Main::maxTilesY - 300)
                                    : GenDice::Next(ToInt(Main::worldSurface + Main::rockLayer) / 2, GenVars::lavaLine);
        // The snow's borders differ from row to row, so the row has to be rolled before the
        // column.
        const int x = GenDice::Next(GenVars::snowMinX[y], GenVars::snowMaxX[y]);
        if (Cells::Holds(x, y, TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce, TileID::Slush)) {
            PlaceGemCluster(x, y, RollGemStyle);
        }
    }
}

void RandomGemsPass(GenerationProgress& progress, const GameConfiguration&) {
    // The style just after the six that RollGemStyle can return.
    constexpr int kAmberStyle = 6;
    progress.Set(1);
    for (int i = 0; i < Main::maxTilesX; i++) {
        const auto [x, y] =
            Point{GenDice::Next(20, Main::maxTilesX - 20), GenDice::Next(Main::rockLayer, Main::maxTilesY - 300)};
        // Single gems of mixed kinds go into open cells, except in lava, in the dungeon or before
        // planked walls.
        if (!Main::tile(x, y).active() && !Main::tile(x, y).lava() && !Main::wallDungeon[Main::tile(x, y).wall()] &&
            Main::tile(x, y).wall() != WallID::Planked) {
            PlaceTile(x, y, TileID::ExposedGems, true, false, -1, RollGemStyle());
        }
    }
    for (int i = 0; i < Main::maxTilesX; i++) {
        const auto [x, y] =
            Point{GenDice::Next(20, Main::maxTilesX - 20), GenDice::Next(Main::worldSurface, Main::maxTilesY - 300)};
        // The second round starts higher, at the surface, and lays amber clusters where the wall
        // is desert stone or hardened sand.
        if (!Main::tile(x, y).active() && !Main::tile(x, y).lava() &&
            IsAnyOf(Main::tile(x, y).wall(), {WallID::HardenedSand, WallID::Sandstone})) {
            PlaceGemCluster(x, y, [] { return kAmberStyle; });
        }
    }
}

void StalacPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        // The bounds include the last row, so the two ranges meet at the surface without
        // overlapping: caverns from there down, overhangs from row 5 to just above it.
        Cells::ForEach(x, ToInt(Main::worldSurface), x, Main::maxTilesY - 21, DressCavern);
        Cells::ForEach(x, 5, x, ToInt(Main::worldSurface) - 1, DressOverhang);
    }
}

} // namespace sod::WorldGen
