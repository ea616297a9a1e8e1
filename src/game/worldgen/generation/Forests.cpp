/*
 * Plants trees by offering cells to the growing functions, column by column over the surface and,
 * in a remix world, through the ground below it too. Both passes leave the choice between an
 * ordinary and a vanity tree to GrowAnyTree. Near the two edges of the world a cell is first
 * offered to a palm, at a rate drawn once for each side.
 */
#include "game/worldgen/generation/Forests.h"

#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

namespace {

void GrowAnyTree(int x, int y, int vanityOdds) {
    if (Main::tile(x, y).type() == TileID::Grass && (Main::tenthAnniversaryWorld || GenDice::OneIn(vanityOdds))) {
        GrowVanityTree(x, y);
    } else {
        GrowTree(x, y);
    }
}

} // namespace

void GrowVanityTree(int x, int y) {
    GrowTreeWithSettings(x, y,
                         GenDice::OneIn(2) ? GrowTreeSettings::Profiles::VanityTree_Willow
                                           : GrowTreeSettings::Profiles::VanityTree_Sakura);
}

void AddTrees(bool undergroundOnly) {
    const double leftPalms = GenDice::NextDouble() * 0.35 + 0.1;
    const double rightPalms = GenDice::NextDouble() * 0.35 + 0.1;
    // One in 20 as a rule or 6 in a drunk world, halved by remix to 10 or 3.
    const int vanityOdds = (drunkWorldGen ? 6 : 20) / (remixWorldGen ? 2 : 1);
    for (int x = 1; x < Main::maxTilesX - 1 && !undergroundOnly; x++) {
        const bool onBeach = x < beachDistance || x > Main::maxTilesX - beachDistance;
        for (int y = 20; y < ToInt(Main::worldSurface); y++) {
            if (onBeach && GenDice::NextDouble() < (x < beachDistance ? leftPalms : rightPalms) &&
                Main::tile(x, y).liquid() == 0) {
                GrowPalmTree(x, y);
            }
            GrowAnyTree(x, y, vanityOdds);
        }
        // Skips up to two more columns, so that trees stand unevenly; half of the time (2/3 times
        // 3/4) none is skipped.
        x += ToInt(GenDice::OneIn(3));
        x += ToInt(GenDice::OneIn(4));
    }
    if (remixWorldGen) {
        Cells::ForEach(1, ToInt(Main::worldSurface), Main::maxTilesX - 2, Main::maxTilesY - 301,
                       [](int x, int y) { GrowAnyTree(x, y, 7); });
    }
}

} // namespace sod::WorldGen
