// Where a creature appears.
#pragma once

namespace sod::Spawning {

struct SpawnAttempt;

/// Looks for a tile just off every screen with room on it, and notes it in the attempt. False when there is none.
bool FindSpawnTile(SpawnAttempt& attempt);

/// Notes what kind of place the attempt's tile is in. In an upside-down world it also pretends another hour and
/// weather, until `NPC::ResetRemixHax`.
void SurveySpawnTile(SpawnAttempt& attempt);

} // namespace sod::Spawning
