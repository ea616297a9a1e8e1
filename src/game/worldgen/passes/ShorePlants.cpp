// What grows on sand and in water.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/Trees.h"
#include "game/world/objects/OneCell.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// A planted sea oat gets two coin flips to grow: none a quarter of the time, one step half of the
// time, two steps a quarter. Callers pass every cell they walk over, so finding out whether a
// plant fits is left to the functions called here.
void PlantShore(int x, int y) {
    if (PlantSeaOat(x, y)) {
        for (int i = 0; i < 2; i++) {
            if (GenDice::OneIn(2)) {
                GrowSeaOat(x, y);
            }
        }
    }
    PlaceOasisPlant(x, y, TileID::OasisPlants);
}

void PlantOasis(Point centre, int reach) {
    Cells::ForEach(centre.X - reach, centre.Y - GenVars::oasisHeight, centre.X + reach, centre.Y + GenVars::oasisHeight,
                   [](int x, int y) {
                       // A palm is attempted at every cell until one stands within 8 cells; after
                       // that only about one cell in eight tries, which spaces the trees out.
                       if (GenDice::NextDouble() < (IsTileNearby(x, y, TileID::PalmTree, 8) ? 0.13 : 1)) {
                           GrowPalmTree(x, y);
                       }
                       PlantShore(x, y);
                   });
}

/// True when the column has had its shell or coral.
bool DressBeach(int x, int y) {
    // Deep means that three cells in a row, from y - 2 up to y - 4, are completely full. A film of
    // water or a shallow edge does not count.
    const bool deep = Main::tile(x, y - 2).liquid() == 255 && Main::tile(x, y - 3).liquid() == 255 &&
                      Main::tile(x, y - 4).liquid() == 255;
    // Shallow water gets nothing, and neither does dry sand at or below the surface line. What
    // remains is deep water or dry beach.
    if (!deep && (Main::tile(x, y - 2).liquid() > 0 || y >= Main::worldSurface)) {
        return false;
    }
    if (deep && GenDice::OneIn(2)) {
        PlaceTile(x, y - 1, TileID::Coral, true);
    } else {
        PlaceTile(x, y - 1, TileID::BeachPiles, true, false, -1, RollRandomSeaShellStyle());
    }
    // The column counts as dressed even if PlaceTile put nothing there, so the caller stops after
    // the first fitting cell.
    return true;
}

void DressDesert(int x, int y) {
    if (remixWorldGen && y > Main::worldSurface) {
        // The palm needs a solid cell with two more cells of sand below it.
        if (SolidTile(x, y) && Main::tile(x, y + 1).type() == TileID::Sand &&
            Main::tile(x, y + 2).type() == TileID::Sand) {
            GrowPalmTree(x, y);
        }
        if (!Main::tile(x, y - 1).active() && GenDice::OneIn(3)) {
            PlantCactus(x, y);
        }
        return;
    }
    // Liquid is summed as amounts of up to 255 per cell, so dividing by 255 gives the water in
    // full cells: ten cells at 128 make 1280, which counts as 5.
    int liquid = 0;
    Cells::ForEach(x - cactusWaterWidth, y - cactusWaterHeight, x + cactusWaterWidth - 1, y + cactusWaterHeight - 1,
                   [&](int i, int j) { liquid += Main::tile(i, j).liquid(); });
    if (liquid / 255 <= cactusWaterLimit) {
        PlantCactus(x, y);
    } else if (GenDice::OneIn(4)) {
        GrowPalmTree(x, y);
    }
}

// Each column is decided by one die: about one in odds is dressed with shells, cacti or palms, and
// the others are offered sea oats and oasis plants at every row.
void PlantSands(int left, int right, int odds, bool isOcean) {
    const int bottom = remixWorldGen ? Main::maxTilesY - 50 : ToInt(Main::worldSurface) - 1;
    for (int x = left; x < right; x++) {
        const bool chosen = GenDice::OneIn(odds);
        for (int y = 0; y < bottom; y++) {
            if (!chosen) {
                PlantShore(x, y);
                continue;
            }
            if (!Cells::Holds(x, y, TileID::Sand, TileID::Ebonsand, TileID::Crimsand) ||
                Main::tile(x, y - 1).active() || Main::tile(x, y - 1).wall() != WallID::None) {
                continue;
            }
            if (!isOcean) {
                DressDesert(x, y);
            } else if (DressBeach(x, y)) {
                // A beach column takes one shell or coral and is then finished, whereas a desert
                // column goes on to any sand further down.
                break;
            }
        }
    }
}

void PlantReeds(int x, int y) {
    const Point reed = PlaceCatTail(x, y);
    // A point outside the world is how PlaceCatTail reports that nothing was planted, so it must
    // be caught before the position is used.
    if (!InWorld(reed.X, reed.Y)) {
        return;
    }
    const int height = GenDice::Next(14);
    for (int i = 0; i < height; i++) {
        GrowCatTail(reed.X, reed.Y);
    }
    // The growth steps change the plant, so its frame is brought up to date once at the end.
    SquareTileFrame(reed.X, reed.Y, true);
}

void PlantWater(int x, int y) {
    if (!Main::tile(x, y).active()) {
        if (GenDice::OneIn(2)) {
            PlaceLilyPad(x, y);
        } else {
            PlantReeds(x, y);
        }
    }
    // The cell is read again because a lily pad or reed may have just taken it. Jungle plants do
    // not stand in the way of bamboo.
    if ((Main::tile(x, y).active() &&
         !IsAnyOf(Main::tile(x, y).type(), {TileID::JunglePlants, TileID::JunglePlants2})) ||
        !PlaceBamboo(x, y)) {
        return;
    }
    const int height = GenDice::Next(10, 20);
    for (int i = 0; i < height; i++) {
        // The first refusal ends the stalk, so no piece is placed above a gap.
        if (!PlaceBamboo(x, y - i)) {
            break;
        }
    }
}

} // namespace

void CactusPalmTreesCoralPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Cacti].Value());
    // Both odds are drawn here, ahead of the oases, so that the draws spent on planting cannot
    // shift them.
    const int leftOdds = GenDice::Next(3, 13);
    const int rightOdds = GenDice::Next(3, 13);
    // Unused, but the worlds of known seeds depend on these two draws.
    genRand().Next();
    genRand().Next();
    for (int i = 0; i < GenVars::numOasis; i++) {
        PlantOasis(GenVars::oasisPosition[i], ToInt(GenVars::oasisWidth[i] * 1.5));
    }
    // The beaches use their own odds, while the stretch between uses a fixed one in 8, or one in 2
    // in a remix world. All three keep at least 5 columns from the edges.
    PlantSands(5, beachDistance, leftOdds, true);
    progress.SetFraction(1, 3);
    PlantSands(400, Main::maxTilesX - 400, remixWorldGen ? 2 : 8, false);
    progress.SetFraction(2, 3);
    PlantSands(Main::maxTilesX - beachDistance, Main::maxTilesX - 5, rightOdds, true);
}

void WaterPlantsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::WaterPlants].Value());
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        for (int y = 1; y < (remixWorldGen ? Main::maxTilesY - 200 : ToInt(Main::worldSurface)); y++) {
            // The die is rolled for every cell, wet or dry. Testing the liquid first would be
            // quicker but would change all later draws.
            if (GenDice::OneIn(5) && Main::tile(x, y).liquid() > 0) {
                PlantWater(x, y);
            }
        }
        // The sweep goes from the bottom up, so seaweed that appears just above the current cell
        // is met again in the same sweep. Sand gets a try two times in three, existing seaweed
        // each time.
        for (int y = Main::UnderworldLayer(); y > Main::worldSurface; y--) {
            if ((Main::tile(x, y).type() == TileID::Sand && !GenDice::OneIn(3)) ||
                Main::tile(x, y).type() == TileID::Seaweed) {
                GrowCheckSeaweed(x, y);
            }
        }
    }
}

} // namespace sod::WorldGen
