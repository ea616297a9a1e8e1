// When it rains water or slimes, and how hard.
#pragma once

namespace sod::Main {

/// One tick of the timers, and the chance that a shower starts or changes.
void UpdateRainSchedule();
void StartRain();
void StopRain();
/// Picks a new strength, the higher the cloudier the sky.
void ChangeRain();

void StartSlimeRain(bool announce = true);
void StopSlimeRain(bool announce = true);
/// Announces a slime rain's start or end seven seconds after it.
void UpdateSlimeRainWarning();

} // namespace sod::Main
