// The trees, logs, flowers and weeds of the surface.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/texts/Lang.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Forests.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// Plants the surface in a row of passes that scale their number of tries with the world width and
// skip any site that does not suit. Beyond the tile map, they share one remembered log position in
// GenVars: TryFallenLog may store it, and the next flower patch to get that far centres on it and
// clears it. Logs therefore have to be placed before flowers. Weeds have to come before mushrooms,
// because a mushroom patch only changes the frames of plants that already stand.
bool IsClearingForLog(int x, int y) {
    const bool badLand = Cells::Any(Max(x - 50, 11), Max(y - 50, 11), Min(x + 49, Main::maxTilesX - 11),
                                    Min(y + 49, Main::maxTilesY - 11), [](int i, int j) {
                                        const int type = Main::tile(i, j).type();
                                        return IsAnyOf(type, {TileID::Sand, TileID::Cloud}) ||
                                               Main::tileDungeon[type] || TileID::Sets::Corrupt[type] ||
                                               TileID::Sets::Crimson[type];
                                    });
    return !badLand && !Cells::Any(x - 10, y - 10, x + 9, y - 2, [](int i, int j) {
        return (Main::tile(i, j).active() && Main::tileSolid[Main::tile(i, j).type()]) ||
               Main::tile(i, j).wall() != WallID::None;
    });
}

/// Grows less particular as the attempts run out.
bool TryFallenLog(int attemptsLeft) {
    // Keeps the log clear of both beaches. The same margin bounds every roll of x, including the
    // rerolls below.
    constexpr int kMargin = beachDistance + 20;
    int x = GenDice::Next(kMargin, Main::maxTilesX - kMargin);
    int y = GenDice::Next(10, Main::worldSurface);
    if (remixWorldGen) {
        y = GenDice::Next(GenVars::rockLayerLow, Main::maxTilesY - 350);
    }
    // The demands fall away as attemptsLeft drops. Below 5000 the wide clearing is no longer asked
    // for, from 2500 down the middle band of the world is allowed, and below 1000 liquid above the
    // ground is accepted. A log that is hard to fit thus still has a chance near the end of its
    // 50000 tries.
    while (attemptsLeft > 2500 && Cells::InBand(x, 0.4, 0.6)) {
        x = GenDice::Next(kMargin, Main::maxTilesX - kMargin);
    }
    const auto isOpen = [x](int row) {
        return !Main::tile(x, row).active() && Main::tile(x, row).wall() == WallID::None;
    };
    // The start must already be open and unwalled, so that the walk below moves down through open
    // air and stops at the first tile or wall it meets.
    if (!isOpen(y)) {
        return false;
    }
    while (isOpen(y) && y <= (remixWorldGen ? Main::maxTilesY - 350 : Main::worldSurface)) {
        y++;
    }
    // Outside remix worlds, a walk that ends within ten rows of the surface line or below it is
    // refused. This also catches a walk that ran out of rows without finding ground.
    if ((y > Main::worldSurface - 10 && !remixWorldGen) ||
        (attemptsLeft >= 1000 && Main::tile(x, y - 1).liquid() > 0)) {
        return false;
    }
    // The three columns under the log must all be grass. Jungle grass counts only when fedBigOwls
    // is set.
    if (Cells::Any(x - 1, y, x + 1, y,
                   [](int i, int j) {
                       return Main::tile(i, j).type() != TileID::Grass &&
                              !(fedBigOwls && Main::tile(i, j).type() == TileID::JungleGrass);
                   }) ||
        (attemptsLeft >= 5000 && !IsClearingForLog(x, y))) {
        return false;
    }
    PlaceTile(x, y - 1, TileID::FallenLog);
    // Placement can be refused, so the cell is read back. Only a log that really stands counts as
    // success and may be remembered for the flowers.
    if (!Cells::Holds(x, y - 1, TileID::FallenLog)) {
        return false;
    }
    // Half of the logs become the centre of a flower patch. There is room for one position only,
    // so a later log overwrites an earlier one that has not been used yet.
    if (GenDice::OneIn(2)) {
        GenVars::logX = x;
        GenVars::logY = y - 1;
    }
    return true;
}

// Takes the grass cell itself and plants in the row above it. One grass cell in 15 is tried, then
// grown zero to four times so that the pumpkins differ in age.
void SowPumpkin(int x, int y) {
    if (!Cells::Holds(x, y, TileID::Grass) || !GenDice::OneIn(15)) {
        return;
    }
    PlacePumpkin(x, y - 1);
    const int age = GenDice::Next(5);
    for (int i = 0; i < age; i++) {
        GrowPumpkin(x, y - 1, TileID::Pumpkins);
    }
}

// Here y is the empty cell and the ground lies at y + 1, the reverse of SowPumpkin. The ground's
// type picks the plant, and ground of other types stays bare.
void SowWeed(int x, int y) {
    const Tile ground = Main::tile(x, y + 1);
    if (!ground.nactive() || Main::tile(x, y).active()) {
        return;
    }
    switch (ground.type()) {
    case TileID::Grass:
        PlaceTile(x, y, TileID::Plants, true);
        // Only plants on plain grass take over the paint and coating of their ground.
        Main::tile(x, y).CopyPaintAndCoating(ground);
        break;
    case TileID::CorruptGrass:
        PlaceTile(x, y, TileID::CorruptPlants, true);
        break;
    case TileID::CrimsonGrass:
        PlaceTile(x, y, TileID::CrimsonPlants, true);
        break;
    case TileID::AshGrass:
        PlaceTile(x, y, TileID::AshPlants, true);
        break;
    default:
        break;
    }
}

bool IsHardGround(int x, int y) {
    return IsAnyOf(Main::tile(x, y).type(), {TileID::ClayBlock, TileID::Stone}) ||
           TileID::Sets::Ore[Main::tile(x, y).type()];
}

// Picks one of three neighbouring frames, 18 apart. With firstStyle 24 the frames are 432, 450 and
// 468. Two plants in three also change type to Plants2 and keep that frame.
void Bloom(Tile plant, int firstStyle) {
    plant.frameX((firstStyle + GenDice::Next(3)) * 18);
    if (!GenDice::OneIn(3)) {
        plant.type(TileID::Plants2);
    }
}

void PlantFlower(int x, int y, int firstStyle) {
    const Tile tile = Main::tile(x, y);
    if (tile.type() == TileID::FallenLog || Main::tileSolid[tile.type()]) {
        return;
    }
    // An existing plant is only given a flower frame, and the ground under it is left alone.
    if (tile.type() == TileID::Plants) {
        Bloom(tile, firstStyle);
        return;
    }
    // Grass below will do in any case, but clay, stone or ore only when the cell itself is empty,
    // since that ground is about to be turned into grass.
    const bool fertile = Main::tile(x, y + 1).wall() == WallID::None &&
                         (Main::tile(x, y + 1).type() == TileID::Grass || (IsHardGround(x, y + 1) && !tile.active()));
    const bool givesWay = !tile.active() ||
                          IsAnyOf(tile.type(), {TileID::SmallPiles, TileID::LargePiles, TileID::LargePiles2}) ||
                          (tile.type() == TileID::Trees && x < Main::maxTilesX * 0.48) || x > Main::maxTilesX * 0.52;
    if (!fertile || !givesWay) {
        return;
    }
    // Stops at the first row that is not hard. Stone over stone becomes two rows of grass, while
    // ground that is grass already ends the loop at once.
    for (int row = y + 1; row <= y + 2 && IsHardGround(x, row); row++) {
        Main::tile(x, row).type(TileID::Grass);
    }
    KillTile(x, y);
    if (GenDice::OneIn(2)) {
        Cells::Flatten(x, y + 1);
    }
    PlaceTile(x, y, TileID::Plants);
    if (Cells::Holds(x, y, TileID::Plants)) {
        // The handle was taken before KillTile and PlaceTile, yet it still refers to this cell, so
        // Bloom changes the new plant.
        Bloom(tile, firstStyle);
    }
    // Reached with hard ground when y + 1 was grass from the start and the loop above did nothing.
    // Grass lying straight on stone thus gets dirt beneath it.
    if (IsHardGround(x, y + 2)) {
        Main::tile(x, y + 2).type(TileID::Dirt);
    }
}

void PlantFlowerPatch() {
    Point centre(GenDice::Next(100, Main::maxTilesX - 100), 0);
    Point reach{GenDice::Next(15, 30), GenDice::Next(15, 30)};
    if (remixWorldGen) {
        reach = {GenDice::Next(15, 45), GenDice::Next(15, 45)};
        centre.Y = GenDice::Next(Main::rockLayer, Main::maxTilesY - 350);
    } else {
        // The search starts at reach.Y and ends reach.Y + 1 rows above the surface line, so the
        // whole patch fits between the top of the map and the surface. A result at the limit means
        // no ground was found.
        centre.Y = Cells::Ground(centre.X, reach.Y, Main::worldSurface - reach.Y - 1);
        if (centre.Y >= Main::worldSurface - reach.Y - 1) {
            return;
        }
    }
    // A remembered log replaces the rolled centre, and setting logX to -1 makes sure it is used
    // once. A patch that returned above has not touched it, so the log waits for the next patch.
    if (GenVars::logX >= 0) {
        centre = {std::exchange(GenVars::logX, -1), GenVars::logY};
    }
    // The styles lie three apart because Bloom adds 0 to 2. The groups 21 to 23, 24 to 26 and so
    // on do not overlap, and one patch keeps to one group.
    const int firstStyle = genRand().NextFromList({21, 24, 27, 30, 33, 36, 39, 42});
    Cells::ForEach(centre.X - reach.X, centre.Y - reach.Y, centre.X + reach.X - 1, centre.Y + reach.Y - 1,
                   [firstStyle](int x, int y) { PlantFlower(x, y, firstStyle); });
}

void PlantMushroomPatch() {
    constexpr int kMushroomFrame = 144;
    constexpr int kCrimsonMushroomFrame = 270;
    Point centre(GenDice::Next(20, Main::maxTilesX - 20), 0);
    Point reach{GenDice::Next(4, 10), GenDice::Next(15, 30)};
    if (remixWorldGen) {
        reach = {GenDice::Next(8, 17), GenDice::Next(8, 17)};
    }
    centre.Y = remixWorldGen ? GenDice::Next(Main::rockLayer, Main::maxTilesY - 350)
                             : Cells::Ground(centre.X, 1, Main::worldSurface - 1);
    // Remix worlds need the rolled centre to lie in a tile, the others need ground above the
    // surface line. The last test keeps the top of the patch from going above row 0.
    if ((remixWorldGen ? !Main::tile(centre.X, centre.Y).active() : centre.Y >= Main::worldSurface - 1) ||
        centre.Y < reach.Y) {
        return;
    }
    Cells::ForEach(
        Max(centre.X - reach.X, 10), centre.Y - reach.Y, Min(centre.X + reach.X - 1, Main::maxTilesX - 10),
        Min(centre.Y + reach.Y - 1, Main::maxTilesY - 10), [](int x, int y) {
            // Nothing is planted here. Standing plants are switched to the mushroom frame, and
            // crimson plants need a different one. Flowers that became Plants2 are not matched and
            // stay as they are.
            if (IsAnyOf(Main::tile(x, y).type(), {TileID::Plants, TileID::CorruptPlants, TileID::CrimsonPlants})) {
                Main::tile(x, y).frameX(Main::tile(x, y).type() == TileID::CrimsonPlants ? kCrimsonMushroomFrame
                                                                                         : kMushroomFrame);
            }
        });
}

} // namespace

void PlaceFallenLogPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::FallenLogs].Value());
    // A world 4200 wide gives 2 plus a roll of -1, 0 or 1, so one to three logs. In remix worlds
    // the roll is 0 or 1, so it never takes a log away.
    const int count = Main::maxTilesX / 2100 + GenDice::Next(remixWorldGen ? 0 : -1, 2);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        int attemptsLeft = 50000;
        GenDice::Retry(attemptsLeft, [&] { return TryFallenLog(--attemptsLeft); });
    }
}

void SunflowersPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Sunflowers].Value());
    // The count stays fractional and the loop rounds it up: 4200 * 0.002 is 8.4, which gives nine
    // patches.
    const double count = Main::maxTilesX * 0.002;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        const int centre = GenDice::Next(Main::maxTilesX);
        // The patch reaches 7 to 16 columns to each side, rolled separately and clamped to the
        // map. Within it every column whose topmost tile is grass with an empty cell above is
        // tried.
        const int left = Max(0, centre - GenDice::Next(10) - 7);
        const int right = Min(Main::maxTilesX - 1, centre + GenDice::Next(10) + 7);
        for (int x = left; x < right; x++) {
            const int y = Cells::Ground(x, 1, ToInt(Main::worldSurface) - 2);
            if (Cells::Holds(x, y, TileID::Grass) && !Main::tile(x, y - 1).active()) {
                PlaceTile(x, y - 1, TileID::Sunflower, true);
            }
        }
    }
}

void PlantingTreesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Trees].Value());
    // At zero the loop is skipped, but AddTrees still runs, so these worlds get their trees from
    // that call alone.
    const double count = drunkWorldGen || Main::tenthAnniversaryWorld ? 0 : Main::maxTilesX * 0.003;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        // The margin of 50 is wider than the largest half width of 49, so the columns need no
        // clamping.
        const int centre = GenDice::Next(50, Main::maxTilesX - 50);
        const int half = GenDice::Next(25, 50);
        Cells::ForEach(centre - half, 20, centre + half - 1, ToInt(Main::worldSurface) - 1,
                       [](int x, int y) { GrowEpicTree(x, y); });
    }
    AddTrees();
}

void HerbsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Herbs].Value());
    const double count = Main::maxTilesX * 1.7 * (remixWorldGen ? 5 : 1);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        PlantAlch();
    }
}

void DyePlantsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    for (int i = 0; i < Main::maxTilesX; i++) {
        const int x = GenDice::Next(100, Main::maxTilesX - 100);
        plantDye(x, GenDice::Next(100, Main::UnderworldLayer()), false);
    }
    MatureTheHerbPlants();
    GrowGlowTulips();
}

void WeedsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Weeds].Value());
    // Pumpkins go first. SowWeed passes over occupied cells, so weeds fill in around them.
    if (Main::halloween) {
        Cells::ForEach(40, 50, Main::maxTilesX - 41, ToInt(Main::worldSurface) - 1, SowPumpkin);
    }
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        // Ends one row early because SowWeed reads the ground at y + 1.
        for (int y = 0; y < Main::maxTilesY - 1; y++) {
            SowWeed(x, y);
        }
    }
}

void FlowersPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Flowers].Value());
    // Truncated before it is multiplied: 4200 * 0.004 gives 16 patches, and 96 in a remix world.
    const int count = ToInt(Main::maxTilesX * 0.004) * (remixWorldGen ? 6 : 1);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        PlantFlowerPatch();
    }
}

void MushroomsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Mushrooms].Value());
    const int count = ToInt(Main::maxTilesX * 0.002) * (remixWorldGen ? 9 : 1);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        PlantMushroomPatch();
    }
}

} // namespace sod::WorldGen
