// The plants of more than one cell: oasis and jungle plants, pumpkins and sunflowers.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Dice.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// The width of a two-cell plant on its sheet.
constexpr int kPairStep = 2 * kFrameStep;
// Pumpkins are planted in column 0 and GrowPumpkin moves them one column at a time, so four steps
// make one ripe.
constexpr int kRipePumpkin = 4;

// The types are template arguments so that each list yields a plain function of a cell, which
// StandsOn can take as it is.
template <int... Types>
bool IsBlockOf(int x, int y) {
    return SolidTile(x, y) && Cells::Holds(x, y, Types...);
}

bool IsSandBlock(int x, int y) {
    return SolidTile(x, y) && TileID::Sets::Conversion::Sand[Main::tile(x, y).type()];
}

/// Empty, a pebble or one of the weeds.
bool GivesWay(Tile tile, std::integral auto... weeds) {
    return !tile.active() || IsAnyOf(tile.type(), {weeds...}) ||
           (tile.type() == TileID::SmallPiles && tile.frameY() == 0);
}

// Prizes are two cells wide like small detritus, but their frames start at row 0, so width and
// frame row have to be worked out separately for them.
bool IsJunglePrize(int type) {
    return type == TileID::LifeFruit || type == TileID::DezazudiBulb;
}

void Remove(const Footprint& plant) {
    // This has to be a named local declared before the Kill, so that it lasts until all the
    // plant's cells are gone.
    const Demolition demolition;
    plant.Kill();
}

void WakeDezazudi(int i, int j) {
    int nearest = -1;
    // Starts at the limit, 50 tiles, and shrinks to the nearest player found. Distance is across
    // plus down: a player 30 tiles across and 25 down counts as 55 and is too far. With nobody in
    // range, nothing is spawned.
    float distance = 50 * kTileSize;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        const float taxicab = Abs(player.position.X - i * kTileSize) + Abs(player.position.Y - j * kTileSize);
        if (player.active && taxicab < distance) {
            nearest = slot;
            distance = taxicab;
        }
    }
    if (nearest >= 0) {
        NPC::SpawnOnPlayer(nearest, NPCID::Dezazudi);
    }
}

Footprint SunflowerAround(int i, int j, int type) {
    const Tile tile = Main::tile(i, j);
    // The looks lie side by side, two columns each, so the remainder by 2 gives the column within
    // the flower. A cell at frame column 5 is on the right side, and the flower's left edge is
    // then i - 1.
    return {type, i - tile.frameX() / kFrameStep % 2, j - tile.frameY() / kFrameStep, 2, 4};
}

void FixSunflower(int i, int j) {
    const int look = GenDice::Next(3);
    SunflowerAround(i, j, TileID::Sunflower).ForEach([look](Tile tile, int column, int) {
        // A damaged flower may have other tiles within its box, and their frames must not be
        // touched.
        if (tile.type() == TileID::Sunflower) {
            tile.frameX(look * kPairStep + column * kFrameStep);
        }
    });
}

} // namespace

bool OasisPlantWaterCheck(int x, int y, bool boost) {
    const Point reach = boost ? Point(49, 23) : Point(45, 20);
    // The sides are clamped to the inland columns, so the sea cannot pass for an oasis pond.
    return Growth::HoldsPond(Max(x - reach.X, beachDistance), y - reach.Y,
                             Min(x + reach.X, Main::maxTilesX - beachDistance - 1), y + reach.Y);
}

void PlaceOasisPlant(int x, int y, int type) {
    const Footprint plant{type, x - 1, y - 1, 3, 2, {GenDice::Next(9) * 3 * kFrameStep, 0}};
    const auto isFree = [](Tile tile, int, int) { return !tile.active() || tile.type() == TileID::SeaOats; };
    // The pond search may read thousands of cells, so it comes last and runs only for a spot that
    // passes everything else.
    if (Growth::IsInland(x) && IsClearOfEdges(x, y) && plant.IsDry() && plant.All(isFree) &&
        plant.StandsOn(IsSandBlock) && OasisPlantWaterCheck(x, y, false)) {
        plant.Write();
    }
}

void CheckOasisPlant(int i, int j, int type) {
    Footprint plant = Footprint::Around(i, j, type, 3, 2);
    // Oasis plants use a single row of looks, so the expected frame is set to that row whatever
    // the checked cell holds.
    plant.frame.Y = 0;
    if (!destroyObject && !(plant.IsWhole() && plant.StandsOn(IsSandBlock))) {
        Remove(plant);
        plant.ReframeAround();
    }
}

void PlaceJunglePlant(int X2, int Y2, int type, int styleX, int styleY) {
    const bool isPrize = IsJunglePrize(type);
    // Without a styleY the plant is three cells wide and centred on X2. Prizes and plants with a
    // styleY are two wide and cover X2 - 1 and X2.
    const int width = styleY > 0 || isPrize ? 2 : 3;
    if (styleY > 0 && IsAnyOf(type, {TileID::DiscoBall, TileID::ChineseLanterns})) {
        Y2++;
    }
    const Footprint plant{type,  X2 - 1, Y2 - 1,
                          width, 2,      {styleX * width * kFrameStep, width == 2 && !isPrize ? kPairStep : 0}};
    const auto isFree = [=](Tile tile, int, int) {
        return GivesWay(tile, TileID::JunglePlants, TileID::JungleVines, TileID::JungleThorns, TileID::DezazudiThorns,
                        TileID::JunglePlants2) ||
               (isPrize && tile.type() == TileID::PlantDetritus);
    };
    // Every test comes before the first kill, so a refused plant leaves the weeds as they were.
    if (!IsClearOfEdges(X2, Y2) || !plant.All(isFree) || !plant.StandsOn(IsBlockOf<TileID::JungleGrass>) ||
        (type == TileID::SkullLanterns && width == 2 && !plant.IsDry())) {
        return;
    }
    plant.ForEach([&](Tile tile, int column, int row) {
        if (tile.active()) {
            KillTile(plant.left + column, plant.top + row, false, false, true);
        }
    });
    plant.Write();
}

void CheckJunglePlant(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    // On the detritus sheet the first two rows of cells belong to the three-wide plants and those
    // from kPairStep down to the two-wide ones, so frameY alone tells the width.
    const bool isSmallDetritus = !IsJunglePrize(type) && Main::tile(i, j).frameY() >= kPairStep;
    Footprint plant = Footprint::Around(i, j, type, isSmallDetritus || IsJunglePrize(type) ? 2 : 3, 2);
    plant.frame.Y = isSmallDetritus ? kPairStep : 0;
    if (plant.IsWhole() && plant.StandsOn(IsBlockOf<TileID::JungleGrass>)) {
        return;
    }
    // Any loss sets this off, be it a broken cell or lost ground: the fruit drops or the bulb
    // wakes its boss. The early return on destroyObject keeps a removal in progress from doing it
    // again.
    if (type == TileID::LifeFruit) {
        DropAt({i, j}, ItemID::LifeFruit);
    } else if (type == TileID::DezazudiBulb) {
        WakeDezazudi(i, j);
    }
    Remove(plant);
}

void PlacePumpkin(int x, int superY) {
    const Footprint pumpkin{TileID::Pumpkins, x - 1, superY - 1, 2, 2, {0, GenDice::Next(6) * kPairStep}};
    const auto isFree = [](Tile tile, int, int) {
        return GivesWay(tile, TileID::Plants, TileID::Plants2, TileID::HallowedPlants, TileID::HallowedPlants2);
    };
    if (IsClearOfEdges(x, superY) && pumpkin.IsDry() && pumpkin.All(isFree) &&
        pumpkin.StandsOn(IsBlockOf<TileID::Grass, TileID::HallowedGrass>)) {
        pumpkin.Write();
    }
}

void GrowPumpkin(int i, int j, int type) {
    const Footprint pumpkin = Footprint::Around(i, j, type, 2, 2);
    if (destroyObject || pumpkin.StyleColumn() == kRipePumpkin) {
        return;
    }
    if (pumpkin.IsWhole() &&
        pumpkin.StandsOn(
            IsBlockOf<TileID::Grass, TileID::GolfGrass, TileID::GolfGrassHallowed, TileID::HallowedGrass>)) {
        // All four cells move by one stage together. Moving fewer would leave a pumpkin made of
        // two stages, which is no longer whole.
        pumpkin.ForEach([](Tile tile, int, int) { tile.OffsetFrameX(kPairStep); });
    }
    Growth::Send(pumpkin.left, pumpkin.top, 2, 2);
}

void PlaceSunflower(int x, int y, int type) {
    const Footprint flower{type, x, y - 3, 2, 4};
    // A sunflower needs open sky behind it: one wall behind any of its eight cells rules the spot
    // out.
    const auto isUnderSky = [](Tile tile, int, int) { return tile.wall() == WallID::None; };
    if ((y > Main::worldSurface - 1 && !Main::remixWorld) || !flower.IsVacant() || !flower.All(isUnderSky) ||
        !flower.StandsOn(IsBlockOf<TileID::Grass, TileID::HallowedGrass>)) {
        return;
    }
    flower.Write();
    const int headLook = GenDice::Next(3);
    // The two upper rows share one roll so that the head matches across its four cells, while each
    // stem cell rolls its own look.
    flower.ForEach([headLook](Tile tile, int, int row) {
        const int stemLook = GenDice::Next(3);
        tile.OffsetFrameX((row < 2 ? headLook : stemLook) * kPairStep);
    });
}

void FixSunflowers() {
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        for (int y = 5; y < Main::worldSurface; y++) {
            // Each cell of a flower is met in turn, so a flower is rerolled up to eight times. A
            // roll sets the whole flower, so the last one leaves it with a single look.
            if (Cells::Holds(x, y, TileID::Sunflower)) {
                FixSunflower(x, y);
            }
        }
    }
}

void CheckSunflower(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint flower = SunflowerAround(i, j, type);
    // Only the column's parity is compared, because head and stem may have different looks after
    // PlaceSunflower.
    const auto isInPlace = [type](Tile tile, int column, int row) {
        return tile.nactive() && tile.type() == type && tile.frameX() / kFrameStep % 2 == column &&
               tile.frameY() == row * kFrameStep;
    };
    // More grounds are accepted here than for planting, so a flower outlives its grass being
    // changed to golf, jungle or ash grass.
    if (!flower.All(isInPlace) ||
        !flower.StandsOn(IsBlockOf<TileID::Grass, TileID::GolfGrass, TileID::GolfGrassHallowed, TileID::HallowedGrass,
                                   TileID::JungleGrass, TileID::AshGrass>)) {
        Remove(flower);
        DropAt({i, j}, ItemID::Sunflower);
    }
}

} // namespace sod::WorldGen
