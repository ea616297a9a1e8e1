// Nights when lanterns fill the sky.
#pragma once

namespace sod::LanternNight {

inline bool ManualLanterns = false;          ///< Switched on by hand.
inline bool GenuineLanterns = false;         ///< Started by itself.
inline bool NextNightIsLanternNight = false; ///< Earned by a first victory.
inline int LanternNightsOnCooldown = 0;

inline bool LanternsUp() {
    return GenuineLanterns || ManualLanterns;
}

void CheckMorning();
void CheckNight();
void UpdateTime();
void ToggleManualLanterns();
void WorldClear();

} // namespace sod::LanternNight
