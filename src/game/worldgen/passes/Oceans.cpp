// The two seas, their caves and their shells. A side is -1 for the left and 1 for the right.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Lakes.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/structures/Shores.h"

namespace sod::WorldGen {

namespace {

// Shapes both seas column by column and then dresses them with caves and shells. CarveOcean starts
// at the inner shore and walks outwards to the map edge, handing each column's depth to
// FloodColumn. On the way it records a shore position in GenVars, which ShellPilesPass later
// refines and uses, so BeachesPass has to run first. The side sign lets the same code serve both
// seas.
void FloodColumn(int x, int waterLine, double depth, int& shoreX) {
    const int bedDepth = GenDice::Next(15, 20);
    for (int y = 0; y < depth + waterLine + bedDepth; y++) {
        const Tile tile = Main::tile(x, y);
        tile.wall(WallID::None);
        // With the water line at 200 and depth 20, rows up to 211 are emptied and rows from 212
        // down become sand, ending between 234 and 238. In shallow columns this line lies above
        // the water, and the rows down to the water line then lose only their wall.
        if (y >= depth * 0.75 + waterLine - 3) {
            if (y > waterLine) {
                Cells::Put(x, y, TileID::Sand);
            }
            continue;
        }
        tile.active(false);
        if (y > waterLine) {
            tile.liquid(255);
            // Clears the lava flag, or a cell that held lava would stay lava when refilled.
            tile.lava(false);
        } else if (y == waterLine) {
            tile.liquid(127);
            // Zero means not found yet. The first column deep enough to open its water line row,
            // which takes a depth above 4, becomes the shore.
            if (shoreX == 0) {
                shoreX = x;
            }
        }
    }
}

void CarveOcean(int side, bool shelf, int& shoreX, int& shoreY) {
    int width = GenDice::Next(GenVars::oceanWaterStartRandomMin, GenVars::oceanWaterStartRandomMax);
    // The sea opposite the dungeon gets a fixed width. The roll above is made regardless.
    if (GenVars::dungeonSide == -side) {
        width = GenVars::oceanWaterForcedJungleLength;
    }
    // The -1 makes the sides mirror each other. Where the beach limits do not bind, a width of 200
    // in a 4200 world gives columns 199 to 0 and 4000 to 4199.
    const int start = side < 0 ? Min(GenVars::leftBeachEnd - 50, width) - 1
                               : Max(GenVars::rightBeachStart + 50, Main::maxTilesX - width);
    shoreX = 0;
    shoreY = Cells::Ground(start, 0, Main::maxTilesY);
    const int waterLine = shoreY + GenDice::Next(1, 5);
    double depth = 1;
    for (int x = start; x >= 0 && x < Main::maxTilesX; x += side) {
        // Each depth builds on the one before, so columns must be visited in order. In the
        // outermost columns the bed simply drops one row per column.
        depth = x > 30 && x < Main::maxTilesX - 30 ? TuneOceanDepth(Abs(x - start) + 1, depth, shelf) : depth + 1;
        FloodColumn(x, waterLine, depth, shoreX);
    }
}

void PlaceMarblePiles() {
    int wanted = ToInt(Cells::WidthScale() * 5);
    const auto isCentral = [](int x) { return Abs(x - Main::maxTilesX / 2) <= 100; };
    // The 80 tries are shared by all the piles. The lambda returns true, ending the retries, only
    // when the last wanted pile stands.
    GenDice::Retry(80, [&] {
        int x = GenDice::Next(100, Main::maxTilesX - 100);
        if (isCentral(x)) {
            x = GenDice::Next(100, Main::maxTilesX - 100);
        }
        return !isCentral(x) && MarblePileWithStatues(x, ToInt(Main::worldSurface) / 2) && --wanted <= 0;
    });
}

void ScatterShells(int side, int& shoreX, int& shoreY) {
    // Looks for dry sand with open water beside it on the seaward side, and the last match wins.
    // The bounds are computed before the scan, so changing shoreX and shoreY inside it does not
    // move the window.
    Cells::ForEach(shoreX - 20, shoreY - 10, shoreX + 20, shoreY + 10, [&](int x, int y) {
        if (Cells::Holds(x, y, TileID::Sand) && !Main::tile(x, y - 1).active() && Main::tile(x, y - 1).liquid() == 0 &&
            !Main::tile(x + side, y).active() && Main::tile(x + side, y).liquid() > 0) {
            shoreX = x;
            shoreY = y;
        }
    });
    // Piles are started 50 rows above the shore row. The parameters are references, so this and
    // the shifts below also change the stored shore position.
    shoreY -= 50;
    shoreX += side * GenDice::Next(5);
    if (GenDice::OneIn(2)) {
        shoreX += side * GenDice::Next(10);
    }
    if (GenDice::OneIn(3)) {
        shoreX += side * GenDice::Next(15);
    }
    if (!GenDice::OneIn(4)) {
        ShellPile(shoreX, shoreY);
    }
    const int odds = GenDice::Next(2, 4);
    // The bands run 10 to 34, 40 to 64, 70 to 94 and 100 to 124 columns out to sea, each with the
    // same odds of one in two or one in three.
    for (const int out : {10, 40, 70, 100}) {
        if (GenDice::OneIn(odds)) {
            ShellPile(shoreX + side * GenDice::Next(out, out + 25), shoreY);
        }
    }
    if (GenDice::OneIn(odds)) {
        ShellPile(shoreX - side * GenDice::Next(10, 25), shoreY);
    }
}

} // namespace

void BeachesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Beaches].Value());
    // One world in four has a shelf, on one side only. The roll 0 or 1 becomes -1 or 1, and 0
    // stands for no shelf.
    const int shelfSide = GenDice::OneIn(4) ? GenDice::Next(2) * 2 - 1 : 0;
    CarveOcean(-1, shelfSide < 0, GenVars::shellStartXLeft, GenVars::shellStartYLeft);
    CarveOcean(1, shelfSide > 0, GenVars::shellStartXRight, GenVars::shellStartYRight);
}

void CreateOceanCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    for (const int side : {-1, 1}) {
        // Skips the side away from the dungeon, so a world gets at most one cave. The dice come
        // before the world flags, so a roll is spent even when a flag already decides.
        if (GenVars::dungeonSide * side < 0 ||
            !(GenDice::OneIn(remixWorldGen ? 2 : 3) || drunkWorldGen || tenthAnniversaryWorldGen)) {
            continue;
        }
        progress.SetMessage(Lang::gen[GenText::OceanCaves].Value());
        int x = GenDice::Next(55, 95);
        if (side > 0) {
            x = GenDice::Next(Main::maxTilesX - 95, Main::maxTilesX - 55);
        }
        oceanCave(x, Cells::Ground(x, 0, Main::maxTilesY));
    }
}

void ShellPilesPass(GenerationProgress& progress, const GameConfiguration&) {
    // Comes before the return below, so marble piles appear even where shells are left out.
    if (hungerwildWorldGen) {
        PlaceMarblePiles();
    }
    if (fedBigOwls) {
        return;
    }
    progress.Set(1);
    if (GenDice::OneIn(2)) {
        ScatterShells(-1, GenVars::shellStartXLeft, GenVars::shellStartYLeft);
    }
    if (GenDice::OneIn(2)) {
        ScatterShells(1, GenVars::shellStartXRight, GenVars::shellStartYRight);
    }
}

} // namespace sod::WorldGen
