// The harmless creatures and their groups, which towns, meadows and shores share.
#pragma once

#include "game/npc/spawning/natural/SpawnAttempt.h"

namespace sod::Spawning {

/// Ticks after dawn until which songbirds are about.
inline constexpr double kEndOfMorning = 18000;

// Picks of one type.
int PickSongbird(const SpawnAttempt& attempt);
int PickJungleBird();
int PickPenguin();
int PickScorpion();
int PickSquirrel();
int PickGraveyardVermin();
/// A golden bunny or squirrel, or a bunny dressed for a feast; mostly `kNothing`.
int PickSpecialBunny(const SpawnAttempt& attempt, bool squirrelsLiveHere);
int SpawnNPC_GetGemSquirrelToSpawn();
int SpawnNPC_GetGemBunnyToSpawn();

// Groups. Like the attempt's own calls, they return true.
bool ReleaseFireflies(const SpawnAttempt& attempt);
bool SpawnNPC_SpawnFrog(const SpawnAttempt& attempt);
bool SpawnNPC_SpawnLavaBaitCritters(SpawnAttempt& attempt);

// These return false when their roll fails.
/// Around a cattail, if there is one near.
bool TryDragonflies(const SpawnAttempt& attempt);
/// Stinkbugs or butterflies on a calm dry day, ladybugs on a windy one.
bool TryDayInsects(const SpawnAttempt& attempt);

// Waters.cpp
/// What lives by the sea near a town.
bool SpawnTownShoreLife(SpawnAttempt& attempt);
/// What lives in a pond near a town.
bool SpawnTownPondLife(const SpawnAttempt& attempt);
/// The rare life of a wild beach by day.
bool SpawnWildShoreLife(SpawnAttempt& attempt);

} // namespace sod::Spawning
