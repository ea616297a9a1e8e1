// Which creature appears: a list of stages by event and by place, of which the first that applies decides.
#pragma once

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/npc/spawning/natural/SpawnAttempt.h"

namespace sod::Spawning {

/// Makes whatever belongs at the attempt's tile, which may be a group or nothing.
void ChooseAndSpawn(SpawnAttempt& attempt);

// The stages. Each returns true when it has decided the attempt, even by making nothing.

// Invasions.cpp
bool TryPillarGuards(SpawnAttempt& attempt);
bool TryInvaders(SpawnAttempt& attempt);
bool TrySiegeGround(SpawnAttempt& attempt);

// MoonEvents.cpp
bool TryFrostMoon(SpawnAttempt& attempt);
bool TryPumpkinMoon(SpawnAttempt& attempt);
bool TryEclipse(SpawnAttempt& attempt);

// Encounters.cpp
bool TrySky(SpawnAttempt& attempt);
bool TryMeteor(SpawnAttempt& attempt);
bool TryBartender(SpawnAttempt& attempt);
bool TryAnglerOnBeach(SpawnAttempt& attempt);
bool TryCavernCaptives(SpawnAttempt& attempt);
bool TryFairy(SpawnAttempt& attempt);
bool TryGnome(SpawnAttempt& attempt);
bool TryMimics(SpawnAttempt& attempt);
bool TryNightTerrors(SpawnAttempt& attempt);

// Waters.cpp
bool TryWater(SpawnAttempt& attempt);

// Wildlife.cpp
bool TryLivingTree(SpawnAttempt& attempt);
bool TryTownCritters(SpawnAttempt& attempt);
bool TryCaveCritters(SpawnAttempt& attempt);

// Dungeon.cpp
bool TryDungeon(SpawnAttempt& attempt);

// Jungle.cpp
bool TryGlowingMushrooms(SpawnAttempt& attempt);
bool TryJungleRarities(SpawnAttempt& attempt);
bool TryJungleCritters(SpawnAttempt& attempt);
bool TryHive(SpawnAttempt& attempt);
bool TryHardModeJungle(SpawnAttempt& attempt);
bool TryTemple(SpawnAttempt& attempt);
bool TryHiveWalls(SpawnAttempt& attempt);
bool TryJungle(SpawnAttempt& attempt);

// Desert.cpp
bool TryDesertCave(SpawnAttempt& attempt);
bool TrySandstorm(SpawnAttempt& attempt);
bool TryMummies(SpawnAttempt& attempt);

// InfectedGround.cpp
bool TryCorruptionWorms(SpawnAttempt& attempt);
bool TryHallow(SpawnAttempt& attempt);
bool TryEvilGround(SpawnAttempt& attempt);

// SurfaceByDay.cpp and SurfaceByNight.cpp
bool TrySurfaceVisitors(SpawnAttempt& attempt);
bool TrySurfaceByDay(SpawnAttempt& attempt);
bool TrySurfaceByNight(SpawnAttempt& attempt);

// Underground.cpp
bool TrySpiderCave(SpawnAttempt& attempt);
bool TryDirtLayer(SpawnAttempt& attempt);
bool TryUnderworld(SpawnAttempt& attempt);
/// Always decides.
bool TryCaverns(SpawnAttempt& attempt);

// Values of `Main::moonPhase`.
inline constexpr int kFullMoon = 0;
inline constexpr int kNewMoon = 4;

// Kinds of ground that several stages ask about.
inline bool IsMeadow(int tileType) {
    return IsAnyOf(tileType, {TileID::Grass, TileID::HallowedGrass, TileID::GolfGrass, TileID::GolfGrassHallowed});
}

inline bool IsGreenGrass(int tileType) {
    return IsAnyOf(tileType, {TileID::Grass, TileID::GolfGrass});
}

inline bool IsSnowOrPureIce(int tileType) {
    return IsAnyOf(tileType, {TileID::SnowBlock, TileID::IceBlock});
}

inline bool IsFrozen(int tileType) {
    return IsSnowOrPureIce(tileType) ||
           IsAnyOf(tileType, {TileID::BreakableIce, TileID::CorruptIce, TileID::HallowedIce});
}

inline bool IsHallowedRock(int tileType) {
    return IsAnyOf(tileType, {TileID::Pearlsand, TileID::Pearlstone, TileID::HallowedIce});
}

/// A creature that comes in three sizes.
struct SizedKind {
    int type;
    int small;
    int big;
};

/// Two in three are of the middle size.
bool SpawnAnySize(SpawnAttempt& attempt, SizedKind kind);
/// Rolls one in `oneIn` for the small size, and failing that for the big one.
bool SpawnAnySize(SpawnAttempt& attempt, SizedKind kind, int oneIn);

/// Makes the first candidate that wins its roll. False when none does.
bool TrySpawnWinner(SpawnAttempt& attempt, std::initializer_list<Odds> candidates);

} // namespace sod::Spawning
