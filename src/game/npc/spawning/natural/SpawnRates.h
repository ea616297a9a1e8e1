// How often creatures come to a player, and how many at most.
#pragma once

namespace sod::Spawning {

struct SpawnAttempt;

/// Sets `NPC::spawnRate` and `NPC::maxSpawns` for the attempt's player, and notes whether an invasion or a town is
/// near. False when the player has turned spawning off.
bool WorkOutRates(SpawnAttempt& attempt);

/// How many times as often journey mode's slider makes spawns for a player; nothing when it turns them off.
std::optional<float> JourneySpawnFactor(int playerIndex);

} // namespace sod::Spawning
