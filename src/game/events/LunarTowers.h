// The four celestial towers, and the countdown that follows their fall.
#pragma once

namespace sod::WorldGen {

/// Raises the towers across the world, out of every player's sight.
void TriggerLunarApocalypse();
/// Notes the towers that are gone, and starts the countdown after the last.
void UpdateLunarApocalypse();
/// Announces how many towers have fallen.
void MessageLunarApocalypse();
/// Ends the tower event and starts the countdown to the last boss.
void StartImpendingDoom(int countdownTime);

} // namespace sod::WorldGen
