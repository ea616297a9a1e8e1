// The time, rain and events as the world file holds them. A loaded world's values wait here until a user enters it,
// because the menus run on the live ones.
#pragma once

namespace sod::WorldFile {

inline bool _tempDayTime = true;
inline double _tempTime = 13500.0;
inline int _tempMoonPhase = 0;
inline bool _tempBloodMoon = false;
inline bool _tempEclipse = false;
inline int _tempCultistDelay = 0;

inline bool _tempRaining = false;
inline int _tempRainTime = 0;
inline float _tempMaxRain = 0;

inline bool _tempPartyManual = false;
inline bool _tempPartyGenuine = false;
inline int _tempPartyCooldown = 0;
inline List<int> TempPartyCelebratingNPCs;

inline bool _tempSandstormHappening = false;
inline int _tempSandstormTimeLeft = 0;
inline float _tempSandstormSeverity = 0;
inline float _tempSandstormIntendedSeverity = 0;

inline int _tempLanternNightCooldown = 0;
inline bool _tempLanternNightGenuine = false;
inline bool _tempLanternNightManual = false;
inline bool _tempLanternNightNextNightIsGenuine = false;

void SetTempToOngoing();
/// What `CacheSaveTime` fixed, or the live values if it fixed nothing. Rain is always the live one.
void SetTempToCache();
void ForgetCachedSaveTime();
/// A quiet morning; the rain stays.
void ResetTempsToDayTime();
/// No party, sandstorm or lanterns. The oldest files say nothing of them, and must not get those of the last load.
void ResetTempEvents();

} // namespace sod::WorldFile
