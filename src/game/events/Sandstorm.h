// Sandstorms over the desert.
#pragma once

namespace sod::Sandstorm {

inline bool Happening = false;
inline int TimeLeft = 0;
/// The strength that shows, and the one it moves toward.
inline float Severity = 0;
inline float IntendedSeverity = 0;

void UpdateTime();
void StartSandstorm();
void StopSandstorm();
void HandleEffectAndSky(bool toState);
void EmitDust();
bool ShouldSandstormDustPersist();
void WorldClear();

} // namespace sod::Sandstorm
