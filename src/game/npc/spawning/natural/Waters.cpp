// What comes in the sea, in ponds and in flooded caves.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "game/npc/spawning/natural/Critters.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/WorldGenFlags.h"

namespace sod::Spawning {
namespace {

/// A scan for the water's surface would run off the top of the world.
bool IsNearTop(const SpawnAttempt& attempt) {
    return attempt.spawnTileY <= 50;
}

// Rows up to 50 are ruled out first, even in the remix world, which otherwise accepts any depth.
bool IsOpenWater(const SpawnAttempt& attempt) {
    return !IsNearTop(attempt) && (attempt.spawnTileY < Main::worldSurface || Main::remixWorld);
}

WaterSurface SurfaceAbove(const SpawnAttempt& attempt, bool avoidHouses = false) {
    return FindWaterSurface(attempt.spawnTileX, attempt.spawnTileY, avoidHouses);
}

/// A gentle sea creature, and where it goes.
struct Swimmer {
    int type = kNothing;
    Point offset{};
};

// The three kinds are equally likely, but the turtle needs a surface row and the dolphin a clear
// row. Without them the result is an empty Swimmer, whose type is kNothing. The seahorse needs
// neither and then keeps a zero offset.
Swimmer PickSeaLife(const SpawnAttempt& attempt, WaterSurface rows) {
    switch (Main::rand().Next(3)) {
    case 0:
        return rows.surfaceRow > 0 ? Swimmer{NPCID::SeaTurtle, attempt.ToRow(rows.surfaceRow)} : Swimmer{};
    case 1:
        return rows.clearRow > 0 ? Swimmer{NPCID::Dolphin, attempt.ToRow(rows.clearRow)} : Swimmer{};
    default:
        return {attempt.MaybeGold(NPCID::Seahorse, NPCID::GoldSeahorse),
                rows.clearRow > 0 ? attempt.ToRow(rows.clearRow) : Point{}};
    }
}

bool ReleaseSeaLife(const SpawnAttempt& attempt, WaterSurface rows) {
    const Swimmer swimmer = PickSeaLife(attempt, rows);
    return attempt.Release(swimmer.type, swimmer.offset);
}

bool IsCalmAndDry() {
    // The wind is signed, so its absolute value catches a strong wind from either side.
    const bool windyDay = Abs(ToDouble(Main::windSpeedTarget)) > 0.4;
    return !windyDay && Main::cloudAlpha == 0;
}

// One to three striders appear, each with its own roll for gold and its own sideways shift of -16
// to 16, one row above the surface row. The result is true whatever the single releases return.
bool ReleaseWaterStriders(const SpawnAttempt& attempt, int surfaceRow) {
    for (int left = Main::rand().Next(1, 4); left > 0; left--) {
        const int type = attempt.MaybeGold(NPCID::WaterStrider, NPCID::GoldWaterStrider);
        attempt.Release(type, {Main::rand().Next(-16, 17), attempt.ToRow(surfaceRow - 1).Y});
    }
    return true;
}

bool ReleaseDuckOrTurtle(const SpawnAttempt& attempt, int surfaceRow) {
    const bool turtle = OneIn(5) && IsGreenGrass(attempt.groundType);
    return attempt.Release(turtle ? NPCID::Turtle : PickFrom({NPCID::Duck, NPCID::DuckWhite}),
                           attempt.ToRow(surfaceRow));
}

/// A pupfish in an oasis, and a goldfish anywhere else.
bool ReleasePondFish(const SpawnAttempt& attempt, int pupfishRow = -1) {
    // Both bounds are strict, so sand exactly at beachDistance still gets a goldfish. Only the
    // pupfish uses the row; zero or less, as with the default of -1, leaves it at a zero offset.
    const int x = attempt.spawnTileX;
    if (attempt.groundType == TileID::Sand && x > WorldGen::beachDistance &&
        x < Main::maxTilesX - WorldGen::beachDistance) {
        return attempt.Release(NPCID::Pupfish, pupfishRow > 0 ? attempt.ToRow(pupfishRow) : Point{});
    }
    return attempt.Release(attempt.MaybeGold(NPCID::Goldfish, NPCID::GoldGoldfish));
}

bool TryHardModeFish(const SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    // The zone is tested first, then a 2 in 3 roll, then the release. In the crimson this runs
    // twice: BloodJelly gets 2/3, BloodFeeder 2/3 of the remaining third, or 2/9, and 1/9 goes on
    // to the next step of TryWater.
    const auto usually = [&](bool zone, int type) { return zone && !OneIn(3) && attempt.Release(type); };
    return Main::hardMode &&
           (usually(player.ZoneJungle(), NPCID::Arapaima) || usually(player.ZoneCrimson(), NPCID::BloodJelly) ||
            usually(player.ZoneCrimson(), NPCID::BloodFeeder));
}

bool TryOcean(const SpawnAttempt& attempt) {
    // Even a town's peace gives way until the angler has been found.
    const bool anglerMissing = !NPC::savedAngler && !NPC::AnyNPCs(NPCID::SleepingAngler);
    if (!attempt.ocean || (attempt.townCritters && !anglerMissing)) {
        return false;
    }
    // Returning true without a release ends the attempt, so nothing else in TryWater fills the
    // safe column.
    if (attempt.inSafeColumn) {
        return true;
    }
    // If no surface is found, the attempt carries on with ordinary sea life instead of giving up.
    if (anglerMissing && (attempt.spawnTileY < Main::worldSurface - 10 || Main::remixWorld)) {
        if (const int row = SurfaceAbove(attempt).surfaceRow; row > 0) {
            return attempt.Release(NPCID::SleepingAngler, attempt.ToRow(row));
        }
    }

    // This search avoids houses, unlike the one for the angler. Outside open water the rows stay
    // at their defaults, which PickSeaLife has to cope with.
    const WaterSurface rows = IsOpenWater(attempt) ? SurfaceAbove(attempt, true) : WaterSurface{};
    if (rows.surfaceRow > 0 && OneIn(10)) {
        return attempt.Release(NPCID::Seagull, attempt.ToRow(rows.surfaceRow));
    }
    if (OneIn(10)) {
        return ReleaseSeaLife(attempt, rows);
    }
    // PinkJellyfish is the fallback when no row of the table wins.
    return attempt.Release(FirstWinner({{40, NPCID::SeaSnail}, {18, NPCID::Squid}, {8, NPCID::Shark}, {3, NPCID::Crab}},
                                       NPCID::PinkJellyfish));
}

bool TryJunglePoolLife(const SpawnAttempt& attempt) {
    if (IsNearTop(attempt) || attempt.spawnGroundType != TileID::JungleGrass || !attempt.surface || !OneIn(3) ||
        !Main::dayTime) {
        return false;
    }
    const int row = SurfaceAbove(attempt).surfaceRow;
    if (attempt.inSafeColumn || row < 1) {
        return false;
    }
    if (OneIn(4)) {
        return attempt.Release(NPCID::TurtleJungle, attempt.ToRow(row));
    }
    // In wind or rain this returns true with nothing released, which keeps TryPredators from
    // putting a piranha there instead.
    return !IsCalmAndDry() || ReleaseWaterStriders(attempt, row);
}

// Jungle grass always takes the first branch, and other ground below the rock layer takes it half
// the time. TryJunglePoolLife turns down other ground at once, so there the branch comes down to
// AnglerFish or Piranha.
bool TryPredators(const SpawnAttempt& attempt) {
    if ((attempt.belowRock && OneIn(2)) || attempt.spawnGroundType == TileID::JungleGrass) {
        return TryJunglePoolLife(attempt) ||
               attempt.Release(Main::hardMode && !OneIn(3) ? NPCID::AnglerFish : NPCID::Piranha);
    }
    return attempt.IsUnderground() && OneIn(3) &&
           attempt.Release(Main::hardMode && !OneIn(3) ? NPCID::GreenJellyfish : NPCID::BlueJellyfish);
}

bool SpawnWildPondLife(const SpawnAttempt& attempt) {
    const int row = SurfaceAbove(attempt).surfaceRow;
    // The row is handed on even when it is below 1, because ReleasePondFish checks it again before
    // using it.
    if (attempt.inSafeColumn || row < 1) {
        return ReleasePondFish(attempt, row);
    }
    if (attempt.groundType != TileID::Sand) {
        return ReleaseDuckOrTurtle(attempt, row);
    }
    return OneIn(2) && IsCalmAndDry() ? ReleaseWaterStriders(attempt, row)
                                      : attempt.Release(NPCID::Grebe, attempt.ToRow(row));
}

// Salty means within oceanDistance of either edge and at most 50 rows below the surface line, so a
// deep cave under the sea still counts as fresh. Elsewhere three attempts in four are refused.
bool TryFreshWaterLife(const SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const bool salty = (x <= WorldGen::oceanDistance || x >= Main::maxTilesX - WorldGen::oceanDistance) &&
                       attempt.spawnTileY <= Main::worldSurface + 50;
    if (!OneIn(4) || salty) {
        return false;
    }
    if (attempt.player.ZoneCorrupt()) {
        return attempt.Release(NPCID::CorruptGoldfish);
    }
    if (attempt.player.ZoneCrimson()) {
        return attempt.Release(NPCID::CrimsonGoldfish);
    }
    if (!IsNearTop(attempt) && attempt.spawnTileY < Main::worldSurface && !OneIn(3) && Main::dayTime) {
        return SpawnWildPondLife(attempt);
    }
    return ReleasePondFish(attempt);
}

} // namespace

// The order matters: hard mode fish come before the ocean's own life, and TryOcean may end the
// attempt with nothing released. Town critters shut out the predators alone. The result can be
// false even in water.
bool TryWater(SpawnAttempt& attempt) {
    return attempt.water && (TryHardModeFish(attempt) || TryOcean(attempt) ||
                             (!attempt.townCritters && TryPredators(attempt)) || TryFreshWaterLife(attempt));
}

bool SpawnTownShoreLife(SpawnAttempt& attempt) {
    if (!attempt.water) {
        return attempt.Release(NPCID::Seagull);
    }
    const WaterSurface rows = IsOpenWater(attempt) ? SurfaceAbove(attempt) : WaterSurface{};
    if (OneIn(2)) {
        return ReleaseSeaLife(attempt, rows);
    }
    // Without a surface row the attempt ends as handled, with no gull.
    return rows.surfaceRow < 1 || attempt.Release(NPCID::Seagull, attempt.ToRow(rows.surfaceRow));
}

// A third of the attempts go straight to pond fish, as do those at night, off the surface or near
// the top of the world. Those checks come before the surface scan, which must not start too high.
bool SpawnTownPondLife(const SpawnAttempt& attempt) {
    if (IsNearTop(attempt) || !attempt.surface || OneIn(3) || !Main::dayTime) {
        return ReleasePondFish(attempt);
    }
    const int row = SurfaceAbove(attempt).surfaceRow;
    if (attempt.inSafeColumn || row < 1) {
        return ReleasePondFish(attempt);
    }
    if (!IsAnyOf(attempt.groundType, {TileID::Sand, TileID::JungleGrass})) {
        return ReleaseDuckOrTurtle(attempt, row);
    }
    if (IsCalmAndDry() && !OneIn(3)) {
        return ReleaseWaterStriders(attempt, row);
    }
    return attempt.Release(attempt.groundType == TileID::Sand ? NPCID::Grebe : NPCID::TurtleJungle, attempt.ToRow(row));
}

bool SpawnWildShoreLife(SpawnAttempt& attempt) {
    // Nine attempts in ten end here with nothing spawned, yet count as handled.
    if (!OneIn(10)) {
        return true;
    }
    if (!attempt.water) {
        return attempt.Release(NPCID::Seagull);
    }
    // The depth limit holds in every world here, whereas IsOpenWater lifts it for the remix world.
    const bool inReach = !IsNearTop(attempt) && attempt.spawnTileY < Main::worldSurface;
    const Swimmer swimmer = PickSeaLife(attempt, inReach ? SurfaceAbove(attempt) : WaterSurface{});
    return attempt.Spawn(swimmer.type, swimmer.offset);
}

} // namespace sod::Spawning
