// Glow tulips, the flower of the graves, and dye plants: each keeps its distance from the next of its kind.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

constexpr int kDyeFrameWidth = 34;

// The order is that of the sheet: a style times kDyeFrameWidth is the plant's frameX, and CheckDye
// divides to get it back. Moving an entry would change what existing plants are.
enum DyeStyle {
    TealMushroom,
    GreenMushroom,
    SkyBlueFlower,
    Marigold,
    Berries,
    Kelp,
    PricklyPear,
    HangingRoot,
    FirstExotic
};
// With FirstExotic at 8, the exotic styles are 8 to 11.
constexpr int kDyeStyleCount = 12;

// Searches 120 cells each way, clipped to stay inside the world's edges.
bool IsNoneNearby(int i, int j, int type) {
    return Growth::Count(Max(i - 120, 10), Max(j - 120, 10), Min(i + 120, Main::maxTilesX - 11),
                         Min(j + 120, Main::maxTilesY - 11), type) == 0;
}

bool NoNearbyGlowTulips(int i, int j) {
    return IsNoneNearby(i, j, TileID::GlowTulip);
}

bool NoNearbyZavuzezsFlower(int i, int j) {
    return IsNoneNearby(i, j, TileID::ZavuzezsFlower);
}

Point RandomSpotNear(int i, int j) {
    return {GenDice::Next(Max(10, i - 10), Min(Main::maxTilesX - 10, i + 10)),
            GenDice::Next(Max(10, j - 10), Min(Main::maxTilesY - 10, j + 10))};
}

bool HasFloor(int x, int y) {
    return InWorld(x, y, 2) && Main::tile(x, y + 1).active() && SolidTileAllowBottomSlope(x, y + 1);
}

bool TryGrowingGlowTulip(int i, int j) {
    return GenDice::Retry(5, [=] {
        const auto [x, y] = RandomSpotNear(i, j);
        if (!HasValidGroundForGlowTulipBelowSpot(x, y) || !NoNearbyGlowTulips(x, y)) {
            return false;
        }
        PlaceTile(x, y, TileID::GlowTulip, true);
        // The cell is read back because placing can fail, and a failed try must not count as a
        // tulip.
        const bool placed = Cells::Holds(x, y, TileID::GlowTulip);
        if (placed && !gen) {
            Growth::Send(x, y);
        }
        return placed;
    });
}

/// Whether no dye plant of the same sort, common or exotic, is near.
bool checkPlantDye(int i, int j, bool exoticPlant) {
    // Exotic plants keep 240 cells apart and common ones 90. The sorts ignore each other, told
    // apart by the frame: from 8 * 34 = 272 on a plant is exotic.
    const int radius = exoticPlant ? 240 : 90;
    return !Cells::Any(Max(i - radius, 1), Max(j - radius, 1), Min(i + radius, Main::maxTilesX - 2) - 1,
                       Min(j + radius, Main::maxTilesY - 2) - 1, [=](int x, int y) {
                           return Cells::Holds(x, y, TileID::DyePlants) &&
                                  (Main::tile(x, y).frameX() >= FirstExotic * kDyeFrameWidth) == exoticPlant;
                       });
}

bool GivesWayToDyePlant(int x, int y) {
    return !Main::tile(x, y).active() || Cells::Holds(x, y, TileID::Plants, TileID::Cobweb, TileID::JunglePlants,
                                                      TileID::Plants2, TileID::JunglePlants2, TileID::LongMoss);
}

// Takes the ground cell and wants the two cells above it filled to the brim.
bool IsDeeplyFlooded(int i, int j) {
    return Main::tile(i, j - 1).liquid() == 255 && Main::tile(i, j - 2).liquid() == 255;
}

void PlaceDyePlant(int x, int y, int style) {
    PlaceTile(x, y, TileID::DyePlants, true, false, -1, style);
    Growth::SendIfPlaced(x, y);
}

void PlantExoticDye(int i, int j) {
    const int ground = Main::tile(i, j).type();
    if ((TileID::Sets::Conversion::Grass[ground] || TileID::Sets::Conversion::Moss[ground] || ground == TileID::Dirt) &&
        checkPlantDye(i, j, true)) {
        PlaceDyePlant(i, j - 1, GenDice::Next(int{FirstExotic}, kDyeStyleCount));
    }
}

void PlantSurfaceDye(int i, int j, UnifiedRandom& random) {
    const int ground = Main::tile(i, j).type();
    // Kept as a function so that the wide search runs only after the ground has proved suitable.
    const auto hasRoom = [=] { return checkPlantDye(i, j, false); };
    if (IsAnyOf(ground, {TileID::Grass, TileID::HallowedGrass}) && hasRoom()) {
        PlaceDyePlant(i, j - 1, random.Next(4) != 0 ? Marigold : Berries);
    } else if (ground == TileID::JungleGrass && hasRoom()) {
        PlaceDyePlant(i, j - 1, random.Next(2) != 0 ? Berries : SkyBlueFlower);
    } else if (ground == TileID::Sand && IsDeeplyFlooded(i, j) && hasRoom()) {
        PlaceDyePlant(i, j - 1, SkyBlueFlower);
    } else if (ground == TileID::Cactus && !Main::tile(i - 1, j - 1).active() && !Main::tile(i + 1, j - 1).active() &&
               Growth::Count(i - 5, j - 5, i + 5, j + 15, TileID::Ebonsand, TileID::Crimsand) == 0 && hasRoom()) {
        PlaceDyePlant(i, j - 1, PricklyPear);
    }
}

void PlantCaveDye(int i, int j, UnifiedRandom& random) {
    const int ground = Main::tile(i, j).type();
    if (IsAnyOf(ground, {TileID::JungleGrass, TileID::Dirt, TileID::Stone, TileID::Mud})) {
        if (checkPlantDye(i, j, false)) {
            // Jungle grass gives a flower half of the time and each mushroom a quarter. On the
            // other grounds the two mushrooms are equally likely.
            const bool isFlower = ground == TileID::JungleGrass && random.Next(2) == 0;
            PlaceDyePlant(i, j - 1, isFlower ? SkyBlueFlower : random.Next(2) != 0 ? GreenMushroom : TealMushroom);
        }
    } else if (IsDeeplyFlooded(i, j) && checkPlantDye(i, j, false)) {
        PlaceDyePlant(i, j - 1, Kelp);
    }
}

// Judges the plant's own cell, while the planting functions above take the ground cell. The
// hanging root and prickly pear have rules of their own and return before the common test for a
// solid floor.
bool SuitsDyePlant(int x, int y, int style) {
    const Tile tile = Main::tile(x, y);
    if (style == HangingRoot) {
        return !Main::tile(x, y + 1).active() && SolidTile(x, y - 1);
    }
    if (style == PricklyPear) {
        return GivesWayToDyePlant(x, y - 1) && Main::tile(x, y + 1).nactive() &&
               Cells::Holds(x, y + 1, TileID::Cactus) && !Main::tile(x - 1, y + 1).active() &&
               !Main::tile(x + 1, y + 1).active();
    }
    if (!SolidTile(x, y + 1) || Main::tile(x, y - 1).active()) {
        return false;
    }
    if (style == Kelp) {
        return tile.liquid() == 255 && Growth::HoldsWater(x, y);
    }
    const bool needsSky = style == Marigold || style == Berries;
    // Exotic plants accept liquid and walls. The remaining styles need a dry cell, and marigolds
    // and berries also need one without a wall.
    return (style >= FirstExotic && style < kDyeStyleCount) ||
           (tile.liquid() == 0 && !(needsSky && tile.wall() != WallID::None));
}

} // namespace

bool HasValidGroundForZavuzezsFlowerBelowSpot(int x, int y) {
    const int ground = Main::tile(x, y + 1).type();
    return HasFloor(x, y) &&
           (TileID::Sets::Conversion::Grass[ground] || IsAnyOf(ground, {TileID::MushroomGrass, TileID::AshGrass}));
}

bool HasValidGroundForGlowTulipBelowSpot(int x, int y) {
    const int ground = Main::tile(x, y + 1).type();
    // Every ground of the graves' flower suits the tulip too, with bare earth, hive, stone and
    // moss besides.
    return HasValidGroundForZavuzezsFlowerBelowSpot(x, y) ||
           (HasFloor(x, y) && (IsAnyOf(ground, {TileID::Dirt, TileID::Mud, TileID::Hive}) ||
                               TileID::Sets::Conversion::Stone[ground] || Main::tileMoss[ground]));
}

void GrowGlowTulips() {
    const int wanted = Main::maxTilesX <= WorldSizeSmallX ? 2 : Main::maxTilesX <= WorldSizeMediumX ? 4 : 6;
    int placed = 0;
    // The limit on tries ends the search in a world without enough suitable spots, so fewer tulips
    // than wanted may result.
    for (int triesLeft = 9999; triesLeft > 0 && placed < wanted; triesLeft--) {
        // The left side gets its half first. After that the right side is tried, though while more
        // than 7500 tries are left half of them still go left, so the split need not be even.
        const bool onLeft = placed < wanted / 2 || (triesLeft > 7500 && GenDice::OneIn(2));
        const int x = (onLeft ? 100 : Main::maxTilesX - 300) + GenDice::Next(200);
        const int y = GenDice::Next(Main::worldSurface, Main::maxTilesY - (remixWorldGen ? 350 : 200));
        placed += ToInt(TryGrowingGlowTulip(x, y));
    }
}

bool TryGrowingZavuzezsFlower(int i, int j) {
    // One call in 30 goes further, with two spots to try in the world of darkness and one
    // elsewhere.
    return Main::rand().Next(30) == 0 && GenDice::Retry(Main::hungerwildWorld ? 2 : 1, [=] {
               const auto [x, y] = RandomSpotNear(i, j);
               if (!HasValidGroundForZavuzezsFlowerBelowSpot(x, y) || !NoNearbyZavuzezsFlower(x, y) ||
                   !PlaceTile(x, y, TileID::ZavuzezsFlower, true)) {
                   return false;
               }
               Growth::SendIfPlaced(x, y);
               return true;
           });
}

void plantDye(int i, int j, bool exoticPlant) {
    // The wide margin also keeps the unclipped search for the hanging root, which reaches 90
    // cells, inside the world.
    if (!Growth::IsWithin(i, j, 95) || !Main::tile(i, j).active()) {
        return;
    }
    // World generation draws from its own random stream, so that play does not disturb it.
    UnifiedRandom& random = gen ? genRand() : Main::rand();
    const Tile above = Main::tile(i, j - 1);
    if ((j < Main::worldSurface || remixWorldGen) && GivesWayToDyePlant(i, j - 1)) {
        if (!exoticPlant) {
            // An exotic plant may start under water, but not in lava or honey.
            PlantSurfaceDye(i, j, random);
        } else if (above.liquid() == 0 || !(above.lava() || above.honey())) {
            PlantExoticDye(i, j);
        }
    }

    // In a remix world cells above the surface line go on to the cave rules as well, so one call
    // can try both.
    if ((j < Main::worldSurface && !remixWorldGen) || j >= Main::UnderworldLayer()) {
        return;
    }
    // Asked again because the surface step may just have filled the cell, and a dye plant does not
    // give way to another.
    if (GivesWayToDyePlant(i, j - 1)) {
        exoticPlant ? PlantExoticDye(i, j) : PlantCaveDye(i, j, random);
    }
    // The root grows on the underside of the dirt, and here dye plants of both sorts count as too
    // near.
    if (!exoticPlant && Cells::Holds(i, j, TileID::Dirt) && !Main::tile(i, j + 1).active() &&
        Growth::Count(i - 90, j - 90, i + 89, j + 89, TileID::DyePlants) == 0) {
        PlaceDyePlant(i, j + 1, HangingRoot);
    }
}

void PlaceDye(int x, int y, int style) {
    // SuitsDyePlant reads the rows above and below, so both must be loaded before it is asked.
    if (Main::tile(x, y + 1).IsLoaded() && Main::tile(x, y - 1).IsLoaded() && SuitsDyePlant(x, y, style)) {
        Growth::Sprout(x, y, TileID::DyePlants, style * kDyeFrameWidth);
    }
}

// Looks only at the support, not at all the conditions for planting: a marigold that is later
// flooded or walled in stays. A frame of 238 gives style 7, the hanging root, which is held from
// above.
void CheckDye(int x, int y) {
    const int style = Main::tile(x, y).frameX() / kDyeFrameWidth;
    const bool isHeld = style == PricklyPear ? Main::tile(x, y + 1).nactive() && Cells::Holds(x, y + 1, TileID::Cactus)
                                             : SolidTile(x, style == HangingRoot ? y - 1 : y + 1);
    if (!isHeld) {
        KillTile(x, y);
    }
}

} // namespace sod::WorldGen
