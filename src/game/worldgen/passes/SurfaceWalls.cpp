// The background walls in and just under the surface.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

void StripDirtWall(int x, int y, bool always) {
    if (IsAnyOf(Main::tile(x, y).wall(), {WallID::DirtUnsafe, WallID::SnowWallUnsafe}) &&
        (always || GenDice::OneIn(2))) {
        Main::tile(x, y).wall(WallID::None);
    }
}

/// Clears the walls that stand in the open air of a column. The first of the two sweeps is the more thorough.
void StripColumn(int x, bool thorough) {
    bool inOpenAir = true;
    for (int y = 0; y < Main::worldSurface; y++) {
        // Below the first filled cell nothing is cleared until a cell lies under open sky again.
        // That cell itself is passed over, and clearing resumes one row further down.
        if (!inOpenAir) {
            inOpenAir = Cells::IsUnderOpenSky(x, y);
            continue;
        }
        const Tile tile = Main::tile(x, y);
        if (IsAnyOf(tile.wall(), {WallID::DirtUnsafe, WallID::SnowWallUnsafe, WallID::JungleUnsafe}) ||
            (thorough && tile.wall() == WallID::HiveUnsafe)) {
            tile.wall(WallID::None);
        }
        // Sand neither ends the open stretch nor thins the walls beside it, so the sweep goes on
        // through it to what lies below.
        if (tile.type() == TileID::Sand || (thorough && IsAnyOf(tile.type(), {TileID::Ebonsand, TileID::Crimsand}))) {
            continue;
        }
        // The columns next door lose their dirt or snow walls for certain, those two and three
        // away by an even chance, which leaves a ragged edge. The reach of 3 is why
        // CleanUpDirtPass keeps at least that far from the world's sides.
        for (const int offset : {-1, -2, -3, 1, 2, 3}) {
            StripDirtWall(x + offset, y, Abs(offset) == 1);
        }
        inOpenAir = !tile.active();
    }
}

void GreenPocketBeside(int x, int y) {
    // Only ground that touches an open cell without a wall qualifies, so this does not start in
    // closed-in dirt.
    if (!Cells::AnyAround(x, y, 1,
                          [](int i, int j) { return Main::tile(i, j).wall() == WallID::None && !SolidTile(i, j); })) {
        return;
    }
    std::optional<Point> pocket;
    Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [&](int i, int j) {
        if (IsAnyOf(Main::tile(i, j).wall(), {WallID::DirtUnsafe, WallID::MudUnsafe}) && !SolidTile(i, j)) {
            pocket = {i, j};
        }
    });
    if (pocket && countDirtTiles(pocket->X, pocket->Y) < maxTileCount) {
        Spread::Wall2(pocket->X, pocket->Y,
                      hungerwildWorldGen && !GenDice::OneIn(3) ? WallID::SpiderUnsafe : WallID::GrassUnsafe);
    }
}

/// The first column with jungle grass near the surface, or 0.
int FindJungleEdge(int from, int step) {
    // The bound mirrors the start, so one loop serves both directions: in a world 4200 wide, 5
    // runs up towards 4195 and 4195 runs down towards 5. The bound itself is not tested.
    for (int x = from; x != Main::maxTilesX - from; x += step) {
        if (Cells::Any(x, 0, x, ToInt(Main::worldSurface) + 19,
                       [](int i, int j) { return Cells::Holds(i, j, TileID::JungleGrass); })) {
            return x;
        }
    }
    return 0;
}

} // namespace

void DirtWallBackgroundsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::DirtBehindHills].Value());
    int extraDepth = 0;
    for (int x = 1; x < Main::maxTilesX - 1; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        extraDepth = Clamp(extraDepth + GenDice::Between(-1, 1), 0, 10);
        int wall = WallID::DirtUnsafe;
        bool buried = false;
        for (int y = 0; y <= Main::worldSurface + Min(extraDepth, 9); y++) {
            if (Main::tile(x, y).active()) {
                wall = Main::tile(x, y).type() == TileID::SnowBlock ? WallID::SnowWallUnsafe : WallID::DirtUnsafe;
            }
            if (buried && Main::tile(x, y).wall() != WallID::JungleUnsafe) {
                Main::tile(x, y).wall(wall);
            }
            // Updated after the wall is placed, so walls begin one row below the first cell that
            // is filled together with its sides and the three cells beneath. With solid ground
            // from row 300, row 300 sets it and row 301 gets the first wall. It stays true for the
            // rest of the column, so caves further down get walls too.
            buried =
                buried || !Cells::Any(x - 1, y, x + 1, y + 1, [](int i, int j) { return !Main::tile(i, j).active(); });
        }
    }
}

void CleanUpDirtPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::CleaningHills].Value());
    for (int x = 3; x < Main::maxTilesX - 3; x++) {
        progress.SetFraction(x, 2 * Main::maxTilesX);
        StripColumn(x, true);
    }
    for (int x = Main::maxTilesX - 5; x >= 5; x--) {
        // Picks up at one half, where the first sweep ended, and grows as x falls.
        progress.SetFraction(2 * Main::maxTilesX - x, 2 * Main::maxTilesX);
        StripColumn(x, false);
    }
}

void DirtRockWallRunnerPass(GenerationProgress&, const GameConfiguration&) {
    for (int i = 0; i < Main::maxTilesX; i++) {
        const auto [x, y] = Point{GenDice::Next(10, Main::maxTilesX - 10), GenDice::Next(10, Main::worldSurface)};
        if (Main::tile(x, y).wall() == WallID::DirtUnsafe) {
            DirtyRockRunner(x, y);
        }
    }
}

void WoodTreeWallsPass(GenerationProgress&, const GameConfiguration&) {
    const auto isTree = [](int x, int y) {
        return Main::tile(x, y).type() == TileID::LivingWood || Main::tile(x, y).wall() == WallID::LivingWoodUnsafe;
    };
    Cells::ForEach(25, 25, Main::maxTilesX - 26, ToInt(Main::worldSurface) - 1, [&](int x, int y) {
        // All four corners must be tree, and wood itself must lie in the cell or right beside it.
        // Walls set earlier in the scan count as corners, so the wood test is what keeps the wall
        // from creeping further away from the tree.
        if (isTree(x - 1, y - 1) && isTree(x - 1, y + 1) && isTree(x + 1, y - 1) && isTree(x + 1, y + 1) &&
            IsAnyOf(TileID::LivingWood,
                    {Main::tile(x, y).type(), Main::tile(x - 1, y).type(), Main::tile(x + 1, y).type(),
                     Main::tile(x, y - 1).type(), Main::tile(x, y + 1).type()})) {
            Main::tile(x, y).wall(WallID::LivingWoodUnsafe);
        }
    });
}

void GrassWallPass(GenerationProgress& progress, const GameConfiguration&) {
    // GreenPocketBeside reads this limit, so it has to be set before the walk below.
    maxTileCount = 3500;
    progress.Set(1);
    Cells::ForEach(50, 0, Main::maxTilesX - 51, ToInt(Main::worldSurface) - 11, [](int x, int y) {
        if (GenDice::OneIn(4) && Cells::Holds(x, y, TileID::Grass) &&
            IsAnyOf(Main::tile(x, y).wall(), {WallID::DirtUnsafe, WallID::GrassUnsafe})) {
            GreenPocketBeside(x, y);
        }
    });
    // Comes after the walk above because it builds on the grass walls made there: some turn to
    // flowers, and dirt touching either kind is given grass.
    Cells::ForEach(5, 10, Main::maxTilesX - 6, ToInt(Main::worldSurface) - 2, [](int x, int y) {
        if (Main::tile(x, y).wall() == WallID::GrassUnsafe && GenDice::OneIn(10)) {
            Main::tile(x, y).wall(WallID::FlowerUnsafe);
        }
        if (Cells::Holds(x, y, TileID::Dirt) && Cells::AnyAround(x, y, 1, [](int i, int j) {
                return IsAnyOf(Main::tile(i, j).wall(), {WallID::GrassUnsafe, WallID::FlowerUnsafe});
            })) {
            SpreadGrass(x, y, TileID::Dirt, TileID::Grass, true);
        }
    });
}

void MudsWallsInJunglePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // Without jungle grass both searches give 0, and the walk shrinks to column 0.
    GenVars::jungleMinX = FindJungleEdge(5, 1);
    GenVars::jungleMaxX = FindJungleEdge(Main::maxTilesX - 5, -1);
    Cells::ForEach(GenVars::jungleMinX, 0, GenVars::jungleMaxX, ToInt(Main::worldSurface) + 19, [](int x, int y) {
        const int inset = Min(x - GenVars::jungleMinX, GenVars::jungleMaxX - x);
        // Columns 0 and 1 from an edge are skipped with a chance of 1/2 + 1/2 * 1/3 = 2/3, column
        // 2 with 1/3, and those further in not at all, so the border looks torn.
        const bool frayed = (inset < 2 && GenDice::OneIn(2)) || (inset < 3 && GenDice::OneIn(3));
        if (!frayed && IsAnyOf(Main::tile(x, y).wall(), {WallID::DirtUnsafe, WallID::Cave6Unsafe})) {
            Main::tile(x, y).wall(WallID::MudUnsafe);
        }
    });
}

} // namespace sod::WorldGen
