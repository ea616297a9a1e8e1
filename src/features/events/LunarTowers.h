#pragma once

namespace sod {

namespace WorldGen {

/// Raises the four towers.
void TriggerLunarApocalypse();
/// Notices which towers still stand, and moves on when none does.
void UpdateLunarApocalypse();
/// Announces how many towers have fallen.
void MessageLunarApocalypse();
/// Ends the tower event and starts the countdown to the last boss.
void StartImpendingDoom(int countdownTime);

} // namespace WorldGen

} // namespace sod
