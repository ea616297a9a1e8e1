// The bottom of the world: a roof of ash, a sea of lava and the ground between.
#include "base/random/Ranges.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/growth/Trees.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/structures/HellHouses.h"

namespace sod::WorldGen {

namespace {

// Clears the bottom of the map and rebuilds it in layers, with rows counted up from the last one.
// UnderworldPass hollows the space, pours lava, then adds ash and digs flooded pockets, and ends
// with ore, woods and houses. Each step reads the tiles left by the one before, for instance to
// find the top of the lava, so the order matters. HellforgePass comes later, because it looks for
// the brick walls that mark a house.
void HollowOut() {
    int roof = Main::maxTilesY - GenDice::Next(150, 190);
    for (int x = 0; x < Main::maxTilesX; x++) {
        // The roof wanders by up to 3 rows per column but stays between 190 and 160 rows above the
        // bottom.
        roof = Clamp(roof + GenDice::Next(-3, 4), Main::maxTilesY - 190, Main::maxTilesY - 160);
        for (int y = roof - 20 - GenDice::Next(3); y < Main::maxTilesY; y++) {
            const Tile tile = Main::tile(x, y);
            if (y < roof) {
                // Sets the type alone, so the 20 to 22 rows above the roof turn to ash while holes
                // in them stay open.
                tile.type(TileID::Ash);
            } else {
                tile.active(false);
                tile.lava(false);
                tile.liquid(0);
            }
        }
    }
}

void PourLava(int x, int y) {
    if (!Main::tile(x, y).active()) {
        Cells::FillWithLava(x, y);
    }
}

void PourLavaSea() {
    int level = Main::maxTilesY - GenDice::Next(40, 70);
    for (int x = 10; x < Main::maxTilesX - 10; x++) {
        // Rows grow downwards, so Min keeps the lava from sinking below the 60th row from the
        // bottom.
        level = Min(level + GenDice::Next(-10, 11), Main::maxTilesY - 60);
        if (level < Main::maxTilesY - 100) {
            // From here a step of at most 10 cannot lead back past the limit of 100, so the rest
            // of the sea stays level at 120 rows above the bottom.
            level = Main::maxTilesY - 120;
        }
        Cells::ForEach(x, level, x, Main::maxTilesY - 11, PourLava);
    }
}

void RaiseIslands() {
    for (int x = 0; x < Main::maxTilesX; x++) {
        if (!GenDice::OneIn(50)) {
            continue;
        }
        int y = Main::maxTilesY - 65;
        // Climbs to the first solid tile, or to 135 rows above the bottom if all is open. The
        // island's ash starts 20 to 49 rows below that.
        while (!Main::tile(x, y).active() && y > Main::maxTilesY - 135) {
            y--;
        }
        Runner{GenDice::Next(0, Main::maxTilesX), y + GenDice::Next(20, 50), GenDice::Next(15, 20), 1000, TileID::Ash}
            .Adding()
            .Heading({0, GenDice::Next(1, 3)})
            .Steady()
            .Run();
    }
}

/// Worlds that are lived in down here keep their middle more open.
bool SparesMiddle(int x) {
    // Rolled anew at each call, so ShapeShore can leave out the mound at a column and still heap
    // ledges there.
    return (drunkWorldGen || remixWorldGen) && !GenDice::OneIn(3) && Cells::InBand(x, 0.4, 0.6);
}

void HeapLedge(int x, int y, double scale, int side) {
    Runner{x, y - GenDice::Next(2, 5), ToInt(scale * GenDice::Next(5, 15)), ToInt(scale * GenDice::Next(10, 15)),
           TileID::Ash}
        .Adding()
        .Heading({side, 0.3})
        .Run();
}

void MeltPocket(int x, int y, int spread, IntRange sizes, IntRange lengths) {
    Runner{x + GenDice::Next(-spread, spread), y + GenDice::Next(-spread, 10), genRand().Next(sizes),
           genRand().Next(lengths), Runner::kDigAndFlood}
        .Heading({GenDice::Next(-1, 3), GenDice::Next(-1, 3)})
        .Run();
}

// Works on one column: finds the open space above the lava, raises a mound and perhaps ledges
// there, then digs pockets. Digging comes last so that it also cuts into the new ash.
void ShapeShore(int x) {
    int y = Main::maxTilesY - 65;
    // Passes through both lava and solid tiles, and stops at the first open, dry cell or 140 rows
    // above the bottom.
    while ((Main::tile(x, y).liquid() > 0 || Main::tile(x, y).active()) && y > Main::maxTilesY - 140) {
        y--;
    }
    if (!SparesMiddle(x)) {
        Runner{x, y - GenDice::Next(2, 5), GenDice::Next(5, 30), 1000, TileID::Ash}
            .Adding()
            .Heading({0, GenDice::Next(1, 3)})
            .Steady()
            .Run();
    }
    // Ends up as 0.5, 1 or 2, and scales both the size and the length of the right-hand ledge.
    double scale = GenDice::Next(1, 3);
    if (GenDice::OneIn(3)) {
        scale *= 0.5;
    }
    if (!SparesMiddle(x)) {
        if (GenDice::OneIn(2)) {
            HeapLedge(x, y, scale, 1);
        }
        if (GenDice::OneIn(2)) {
            HeapLedge(x, y, GenDice::Next(1, 3), -1);
        }
    }
    MeltPocket(x, y, 10, {5, 14}, {5, 9});
    if (GenDice::OneIn(3)) {
        MeltPocket(x, y, 10, {10, 29}, {10, 19});
    }
    if (GenDice::OneIn(5)) {
        MeltPocket(x, y, 15, {15, 29}, {5, 19});
    }
}

void GrowAshGrass(int x, int y) {
    if (Cells::Holds(x, y, TileID::Ash) && Cells::IsExposed(x, y)) {
        Main::tile(x, y).type(TileID::AshGrass);
    }
}

void GrowAshTree(int x, int y) {
    if (Cells::Holds(x, y, TileID::AshGrass) && !Main::tile(x, y - 1).active() && GenDice::OneIn(3)) {
        TryGrowingTreeByType(TileID::TreeAsh, x, y);
    }
}

// Keeps the plain mostly flat: three calls in four return 0 at once. One in twelve (1/4 × 1/3)
// draws from -1 to 1, and one in 36 from -2 to 2; steps of up to 4 are rarer still.
int RollFloorStep() {
    if (!GenDice::OneIn(4)) {
        return 0;
    }
    if (GenDice::OneIn(3)) {
        return GenDice::Next(-1, 2);
    }
    if (GenDice::OneIn(6)) {
        return GenDice::Next(-2, 3);
    }
    return GenDice::OneIn(8) ? GenDice::Next(-4, 5) : 0;
}

/// The wooded plain on which the inverted world's players start.
void RaisePlain() {
    Liquid::QuickWater(-2);
    const int start = ToInt(Main::maxTilesX * 0.38);
    const int end = ToInt(Main::maxTilesX * 0.62);
    int floor = Main::maxTilesY - 1;
    bool rising = true;
    // Runs on past `end` until the floor is back at the bottom row, so the plain ends in a slope
    // and not in a cliff.
    for (int x = start; x < end || floor < Main::maxTilesY - 1; x++) {
        if (rising) {
            floor -= GenDice::Next(1, 4);
            // Climbs 1 to 3 rows per column until the floor is more than 135 rows above the
            // bottom; from then on the clamp below holds it between 160 and 135.
            rising = floor >= Main::maxTilesY - 135;
        } else if (x < end) {
            // The nine columns around the middle of the world take no step, which keeps that spot
            // level.
            floor = Clamp(floor + (Abs(x - Main::maxTilesX / 2) < 5 ? 0 : RollFloorStep()), Main::maxTilesY - 160,
                          Main::maxTilesY - 135);
        } else {
            floor = Min(floor + GenDice::Next(1, 4), Main::maxTilesY - 1);
        }
        // Dries the floor's row and the 19 above it, so there is open room over the ash.
        for (int y = floor - 19; y <= floor; y++) {
            Main::tile(x, y).liquid(0);
        }
        for (int y = floor; y < Main::maxTilesY; y++) {
            Main::tile(x, y).ResetToType(TileID::Ash);
        }
    }
    Liquid::QuickWater(-2);
    Cells::ForEach(start, Main::maxTilesY - 300, end + 14, Main::maxTilesY - 116, [](int x, int y) {
        Main::tile(x, y).liquid(0);
        GrowAshGrass(x, y);
    });
    // Trees need the ash grass from the loop above, so they have to come second.
    Cells::ForEach(start, Main::maxTilesY - 200, end + 14, Main::maxTilesY - 116, GrowAshTree);
}

void GrowAshWoods(bool everywhere) {
    const auto isWooded = [everywhere](int x) {
        return everywhere || x < Main::maxTilesX * 0.17 || x > Main::maxTilesX * 0.83;
    };
    for (int x = 25; x < Main::maxTilesX - 25; x++) {
        // The lower bound is drawn again for every row, which frays the edge by a row either way.
        // isWooded comes first, so other columns draw nothing.
        for (int y = Main::maxTilesY - 300; isWooded(x) && y < Main::maxTilesY - 100 + GenDice::Next(-1, 2); y++) {
            GrowAshGrass(x, y);
        }
    }
    // A second walk, so that every patch of grass is in place before the first tree is tried.
    for (int x = 25; x < Main::maxTilesX - 25; x++) {
        if (isWooded(x)) {
            Cells::ForEach(x, Main::maxTilesY - 200, x, Main::maxTilesY - 51, GrowAshTree);
        }
    }
}

} // namespace

void UnderworldPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::SettlingLiquids].Value());
    progress.Set(0);
    HollowOut();
    PourLavaSea();
    RaiseIslands();
    Liquid::QuickWater(-2);
    for (int x = 0; x < Main::maxTilesX; x++) {
        // Dividing by one less than the width lets the last column reach exactly 1.
        progress.Set(x / (Main::maxTilesX - 1.0) * 0.5 + 0.5);
        if (GenDice::OneIn(13)) {
            ShapeShore(x);
        }
    }
    for (int i = 0; i < Main::maxTilesX; i++) {
        Runner{GenDice::Next(20, Main::maxTilesX - 20), GenDice::Next(Main::maxTilesY - 180, Main::maxTilesY - 10),
               GenDice::Next(2, 7), GenDice::Next(2, 7), Runner::kDigAndFlood}
            .Run();
    }
    if (drunkWorldGen || remixWorldGen) {
        for (int i = 0; i < 2 * Main::maxTilesX; i++) {
            Runner{GenDice::Next(Main::maxTilesX * 0.35, Main::maxTilesX * 0.65),
                   GenDice::Next(Main::maxTilesY - 180, Main::maxTilesY - 10), GenDice::Next(5, 20),
                   GenDice::Next(5, 10), Runner::kDigAndFlood}
                .Run();
        }
    }
    // Fills the open cells of two rows high above the sea with lava; solid tiles are left alone.
    Cells::ForEach(0, Main::maxTilesY - 145, Main::maxTilesX - 1, Main::maxTilesY - 144, PourLava);
    // The amount of ore follows the world's area: 5,040,000 cells give 4032 veins.
    for (int i = 0; i < ToInt(Cells::WorldArea() * 0.0008); i++) {
        Runner{GenDice::Next(0, Main::maxTilesX), GenDice::Next(Main::maxTilesY - 140, Main::maxTilesY),
               GenDice::Next(2, 7), GenDice::Next(3, 7), TileID::Hellstone}
            .Run();
    }
    if (remixWorldGen) {
        RaisePlain();
    } else if (!drunkWorldGen) {
        // The usual woods cover just the outer 17 percent on each side and grow before the houses
        // are built; the drunk world's cover the full width and grow after them.
        GrowAshWoods(false);
    }
    AddHellHouses();
    if (drunkWorldGen) {
        GrowAshWoods(true);
    }
}

void HellforgePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Hellforges].Value());
    const int count = Main::maxTilesX / 200;
    // A budget shared by all forges. Every draw that places no forge costs one, and once it is
    // spent the remaining forges are left out, so the pass ends even if there are no houses.
    int drawsLeft = 10 * GenDice::kManyTries;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        // `attempts` counts only draws that hit a house wall, while `drawsLeft` also falls on a
        // miss, because `continue` still runs the loop's last part.
        for (int attempts = 0; attempts < 10000 && drawsLeft > 0; drawsLeft--) {
            const auto [x, start] =
                Point{GenDice::Next(1, Main::maxTilesX), GenDice::Next(Main::maxTilesY - 250, Main::maxTilesY - 30)};
            if (!IsAnyOf(Main::tile(x, start).wall(), {WallID::HellstoneBrickUnsafe, WallID::ObsidianBrickUnsafe})) {
                continue;
            }
            const int y = Cells::Ground(x, start, Main::maxTilesY - 20) - 1;
            PlaceTile(x, y, TileID::Hellforge);
            // Whether the forge fitted is read back from the map; if not, another spot is drawn.
            if (Main::tile(x, y).type() == TileID::Hellforge) {
                break;
            }
            attempts++;
        }
    }
}

} // namespace sod::WorldGen
