// Where the large structures go. Their builders are in structures/.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/ShimmerLake.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/structures/Dungeon.h"
#include "game/worldgen/structures/LivingTrees.h"
#include "game/worldgen/structures/Pyramid.h"
#include "game/worldgen/structures/Shores.h"
#include "game/worldgen/structures/Temple.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

// Chooses a strip along the edge away from the dungeon, at least 200 columns in. With a width of
// 4200 and a reach of 0.11 that is 200 to 462, or 3738 to 4000.
int RollShimmerColumn(double reach) {
    return GenVars::dungeonSide < 0 ? GenDice::Next(Main::maxTilesX * (1 - reach), Main::maxTilesX - 200)
                                    : GenDice::Next(200, Main::maxTilesX * reach);
}

bool IsNearSpawn(int x) {
    return Abs(x - Main::maxTilesX / 2) < 200;
}

/// The cell above the ground, if a great tree may stand there.
std::optional<int> FindTreeSite(int x) {
    const int y = Cells::Ground(x, 0, Main::worldSurface) - 1;
    // Besides dirt under the trunk, a great tree needs more than 150 rows above it and 50 columns
    // of distance from the mountains of MountCavesPass.
    if (IsNearSpawn(x) || Main::tile(x, y + 1).type() != TileID::Dirt || y <= 150 ||
        Cells::AnyColumnWithin(GenVars::mCaveX, GenVars::numMCaves, x, 50)) {
        return std::nullopt;
    }
    // Refuses the site if dungeon bricks or sky island clouds lie in the 100 by 100 cells around
    // it.
    if (Cells::Any(x - 50, y - 50, x + 49, y + 49, [](int i, int j) {
            return Cells::Holds(i, j, TileID::BlueDungeonBrick, TileID::GreenDungeonBrick, TileID::PinkDungeonBrick,
                                TileID::Cloud, TileID::RainCloud, TileID::SnowCloud, TileID::CrackedBlueDungeonBrick,
                                TileID::CrackedGreenDungeonBrick, TileID::CrackedPinkDungeonBrick);
        })) {
        return std::nullopt;
    }
    return y;
}

// Plants smaller companions in one direction from a great tree: 0 to 3 normally, 2 to 7 with
// drunkWorldGen or in an anniversary world, 1 to 8 with remixWorldGen alone.
void GrowGrove(int x, int row, int side) {
    int count = GenDice::Next(4);
    if (drunkWorldGen || Main::tenthAnniversaryWorld) {
        count += GenDice::Next(2, 5);
    } else if (remixWorldGen) {
        count += GenDice::Next(1, 6);
    }
    for (int i = 0; i < count; i++) {
        x += side * GenDice::Next(13, 31);
        // Starts from the great tree's row. In open air it first drops to the ground; inside
        // ground it starts where it is. The climb then ends on the first free cell in either case.
        int y = Main::tile(x, row).active() ? row : Cells::Ground(x, row, Main::maxTilesY);
        while (Main::tile(x, y).active()) {
            y--;
        }
        // A tree too near the middle is left out, but x has already moved on, so the grove can
        // continue beyond the spawn area.
        if (!IsNearSpawn(x)) {
            GrowLivingTree(x, y, true);
        }
    }
}

void PlaceLivingTree() {
    for (int attempt = 1; attempt <= GenDice::kManyTries; attempt++) {
        int x = GenDice::Next(beachDistance, Main::maxTilesX - beachDistance);
        if (tenthAnniversaryWorldGen && !remixWorldGen) {
            x = GenDice::Next(Main::maxTilesX * 0.15, ToFloat(Main::maxTilesX) * 0.85f);
        }
        const std::optional<int> y = FindTreeSite(x);
        if (y && GrowLivingTree(x, *y, false)) {
            GrowGrove(x, *y, -1);
            GrowGrove(x, *y, 1);
            return;
        }
        // Gives up after half a world width of attempts, but only on a column that offers no site.
        // If a site was found and the tree would not grow there, the search goes on.
        if (!y && attempt > Main::maxTilesX / 2) {
            return;
        }
    }
}

/// The inverted world has its temple on the surface.
bool TrySurfaceTemple(int y) {
    int x = 0;
    if (fedBigOwls) {
        // With fedBigOwls the column comes from the half away from the dungeon. Otherwise either
        // side will do, as long as the middle band is avoided.
        x = GenVars::dungeonSide < 1 ? GenDice::Next(Main::maxTilesX * 0.6, Main::maxTilesX * 0.8)
                                     : GenDice::Next(Main::maxTilesX * 0.2, Main::maxTilesX * 0.4);
    } else {
        do {
            x = GenDice::Next(Main::maxTilesX * 0.2, Main::maxTilesX * 0.8);
        } while (Cells::InBand(x, 0.4, 0.6));
    }
    // Climbs from the underground row to open air: no tile, no wall, and at least five rows above
    // worldSurface. The cell below must then be jungle ground.
    while (Main::tile(x, y).active() || Main::tile(x, y).wall() != WallID::None || y > Main::worldSurface - 5) {
        y--;
    }
    if (!Cells::Holds(x, y + 1, TileID::JungleGrass, TileID::Mud)) {
        return false;
    }
    if (y <= 18 && Cells::Any(x - 10, y - 9, x + 10, y + 9, [](int i, int j) {
            return Main::tile(i, j).type() == TileID::LivingWood || Main::tileDungeon[Main::tile(i, j).type()];
        })) {
        return false;
    }
    makeTemple(x, y - 9 - GenDice::Next(10));
    return true;
}

bool TryTemple(double spread) {
    // The lower bound is capped so that at least one row remains when the rock layer lies very
    // deep.
    const int y = GenDice::Next(Min(Main::maxTilesY - 501, ToInt(Main::rockLayer)), Main::maxTilesY - 500);
    // Places the column on the side away from the dungeon, at least a tenth of the width from the
    // middle. With spread 0.25, a roll of 0.4 and dungeonSide -1 the result is (0.1 + 0.1) + 0.5,
    // or 70 percent of the width. The surface temple rolls its own column instead.
    const int x = ToInt(((spread * GenDice::NextDouble() + 0.1) * -GenVars::dungeonSide + 0.5) * Main::maxTilesX);
    if (remixWorldGen) {
        return TrySurfaceTemple(y);
    }
    if (!Cells::Holds(x, y, TileID::JungleGrass)) {
        return false;
    }
    makeTemple(x, y);
    return true;
}

} // namespace

void DungeonPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    const int x = GenVars::dungeonLocation;
    const int middle = ToInt((Main::worldSurface + Main::rockLayer) * 0.5);
    int y = middle + GenDice::Next(-200, 200);
    // If the ten cells from y down are all open, the start sinks until there is solid ground ten
    // rows below it, or until it is 200 rows under the middle depth.
    if (!Cells::Any(x, y, x, y + 9, [](int i, int j) { return SolidTile(i, j); })) {
        while (y < middle + 200 && !SolidTile(x, y + 10)) {
            y++;
        }
    }
    // With drunkWorldGen the row found above is dropped for a fixed depth below worldSurface.
    MakeDungeon(x, drunkWorldGen ? ToInt(Main::worldSurface) + 70 : y);
}

void ShimmerPass(GenerationProgress&, const GameConfiguration&) {
    const int middle = ToInt(Main::worldSurface + Main::rockLayer) / 2;
    int bottom = Min(Main::maxTilesY - 460, ToInt(Main::rockLayer + (Main::maxTilesY * 2 - 500)) / 3);
    // Keeps the row range from being empty when the rock layer is shallow.
    if (bottom <= middle + 50) {
        bottom = middle + 100;
    }
    // The anniversary range. With worldSurface 350 and rockLayer 500 it runs from 500 to 525; if
    // the limit is no deeper than the start, a span of 50 rows is used.
    const auto rollShallowRow = [] {
        const int limit = ToInt(Main::rockLayer + Main::worldSurface + 200) / 2;
        return GenDice::Next(ToInt(Main::worldSurface) + 150,
                             limit <= ToInt(Main::worldSurface) + 150 ? ToInt(Main::worldSurface) + 200 : limit);
    };
    int y = GenDice::Next(middle + 50, bottom);
    int x = RollShimmerColumn(0.11);
    if (tenthAnniversaryWorldGen) {
        y = rollShallowRow();
    }
    // Ends only when ShimmerMakeBiome accepts a place. The anniversary mode keeps to shallow rows
    // for the first 9999 failures and then uses the normal range. After 20000 failures both the
    // rows and the edge strip are widened.
    for (int failures = 1; !ShimmerMakeBiome(x, y); failures++) {
        const bool desperate = failures > 20000;
        y = tenthAnniversaryWorldGen && failures < 10000
                ? rollShallowRow()
                : GenDice::Next(desperate ? ToInt(Main::worldSurface) + 120 : middle + 20, bottom);
        x = RollShimmerColumn(desperate ? 0.2 : 0.11);
    }
    GenVars::shimmerPosition = {x, y};
    // Reserves 200 by 200 cells around the lake, so that structures which ask the map keep off it.
    GenVars::structures->AddProtectedStructure({x - 100, y - 100, 200, 200});
}

void PyramidsPass(GenerationProgress&, const GameConfiguration&) {
    const Rectangle desert = GenVars::UndergroundDesertLocation;
    if (Main::tenthAnniversaryWorld) {
        Pyramid(desert.Center().X, desert.Y - 10);
    }
    for (int i = 0; i < GenVars::numPyr; i++) {
        const int x = GenVars::PyrX[i];
        // Multiplying by the side makes the distance positive towards the middle of the world.
        // With the dungeon on the left at 300 and a width of 4200, columns below 930 are refused.
        const bool nearDungeon = (GenVars::dungeonX - x) * GenVars::dungeonSide < Main::maxTilesX * 0.15;
        // In an anniversary world the desert already has its pyramid from above, so candidates
        // inside it are passed over.
        if (x <= 300 || x >= Main::maxTilesX - 300 || nearDungeon ||
            (Main::tenthAnniversaryWorld && desert.Contains(x, GenVars::PyrY[i]))) {
            continue;
        }
        const int y = Cells::Ground(x, GenVars::PyrY[i], Main::worldSurface);
        // The spacing is checked against all earlier candidates, including those that were not
        // built.
        if (y < Main::worldSurface && Main::tile(x, y).type() == TileID::Sand &&
            !Cells::AnyColumnWithin(GenVars::PyrX, i, x, drunkWorldGen ? 110 : 220)) {
            Pyramid(x, y - 1);
        }
    }
}

void LivingTreesPass(GenerationProgress&, const GameConfiguration&) {
    const int usual = ToInt(Cells::WidthScale() * 2);
    int count = GenDice::Between(0, usual);
    // Halves the chance of a world without great trees. At width scale 1 the roll is 0 to 2, so
    // none are wanted in about one world in six.
    if (count == 0 && GenDice::OneIn(2)) {
        count = 1;
    }
    if (!drunkWorldGen && Main::tenthAnniversaryWorld) {
        count += ToInt(Cells::WidthScale() * 3);
    } else if (drunkWorldGen || remixWorldGen) {
        count += usual;
    }
    for (int i = 0; i < count; i++) {
        PlaceLivingTree();
    }
    Main::tileSolid[TileID::LeafBlock] = false;
}

void JungleTemplePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Temple].Value());
    // Each round gets its own full set of tries. The spread grows from 0.25 to 0.35 by the third
    // round and then stays there.
    for (int cycle = 0; cycle < 13; cycle++) {
        if (GenDice::Retry(2000002, [cycle] { return TryTemple(Min(0.35, 0.25 + 0.05 * cycle)); })) {
            return;
        }
    }
    // When every round fails, the temple is built without looking at the ground, on the side away
    // from the dungeon. Normally that is the dungeon's mirror image: with a width of 4200 and
    // dungeonX 600, column 3600.
    const double share = GenVars::dungeonSide > 0 ? (fedBigOwls ? 0.3 : 0.4) : (fedBigOwls ? 0.7 : 0.6);
    makeTemple(remixWorldGen ? ToInt(share * Main::maxTilesX) : Main::maxTilesX - GenVars::dungeonX,
               ToInt(Main::rockLayer) + 100);
}

void TemplePass(GenerationProgress&, const GameConfiguration&) {
    // These solidity flags are shared with other passes and are not restored at the end. LarvaPass
    // sets BreakableIce and WoodenSpikes to true.
    Main::tileSolid[TileID::BreakableIce] = false;
    Main::tileSolid[TileID::LihzahrdBrick] = true;
    templePart2();
    Main::tileSolid[TileID::WoodenSpikes] = false;
}

void LihzahrdAltarsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    const Point corner(GenVars::lAltarX, GenVars::lAltarY);
    Cells::Stamp(corner, {3, 2}, TileID::LihzahrdAltar);
    for (int x = corner.X; x < corner.X + 3; x++) {
        Cells::Put(x, corner.Y + 2, TileID::LihzahrdBrick);
        Cells::Flatten(x, corner.Y + 2);
    }
    // Frames are recomputed last, once the altar and the brick floor under it are both in place.
    Cells::ForEach(corner.X, corner.Y, corner.X + 2, corner.Y + 1, [](int x, int y) { SquareTileFrame(x, y, true); });
}

void OasisPass(GenerationProgress& progress, const GameConfiguration&) {
    if (fedBigOwls) {
        return;
    }
    progress.Set(1);
    // A width of 4200 gives 2 or 3 oases. Each has 8400 tries, and one that finds no place is
    // dropped.
    const int count = Main::maxTilesX / 2100 + GenDice::Next(2);
    for (int i = 0; i < count; i++) {
        GenDice::Retry(Main::maxTilesX * 2, [] {
            const int x = GenDice::Next(beachDistance + 300, Main::maxTilesX - beachDistance - 300);
            return PlaceOasis(x, GenDice::Next(100, Main::worldSurface));
        });
    }
}

} // namespace sod::WorldGen
