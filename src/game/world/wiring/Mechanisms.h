// The countdowns of running timers and of mechanisms that must rest before they act again. They are not saved.
#pragma once

namespace sod::Wiring {

inline constexpr int MaxMech = 1000;
/// Where a running timer's countdown starts; every period divides it.
inline constexpr int kTimerTicks = 18000;

/// Starts a countdown for the cell. False while it has one already, and when the table is full.
bool CheckMech(int i, int j, int time);
/// One tick of the world: timers fire, and what has rested becomes ready.
void UpdateMech();
void ClearMechs();

} // namespace sod::Wiring
