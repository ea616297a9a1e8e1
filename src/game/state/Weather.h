// Rain, slime rain, wind, clouds and lightning.
#pragma once

namespace sod::Main {

inline bool raining = false;
inline int rainTime = 0;         ///< Ticks of rain left.
inline float maxRaining = 0;     ///< The rain's strength; 0 when dry.
inline float oldMaxRaining = 0;  ///< The strength last sent to clients.
inline float cloudAlpha = 0;     ///< The strength of the rain that shows.
inline int ladyBugRainBoost = 0; ///< Ticks of raised rain chance, earned by killing a ladybug.
inline int snowDust = 0;         ///< Snowflakes alive.

// How long a slime rain lasts and how long the next one waits, in ticks.
inline constexpr double slimeRainMinTime = 32400.0;
inline constexpr double slimeRainMaxTime = 54000.0;
inline constexpr double slimeRainMinDelay = 302400.0;
inline constexpr double slimeRainMaxDelay = 604800.0;
inline constexpr double DabbetBalanceRequestForSlimeRainChance = 1.0416666666666667;
/// Already scaled by the factor above, rounding error included.
inline constexpr double slimeRainChance = 450000.00000000006;
inline constexpr int slimeWarningDelay = 420;
/// The share of its spawn slots that a raining slime takes up.
inline constexpr float slimeRainNPCSlots = 0.65f;

inline bool slimeRain = false;
inline double slimeRainTime = 0; ///< Ticks left, or when negative the wait for the next.
inline int slimeRainKillCount = 0;
inline int slimeWarningTime = 0;

// Wind blows to the left when negative.
inline float windSpeedCurrent = 0;
inline float windSpeedTarget = 0;
inline int windCounter = 0;
inline int extremeWindCounter = 0;
inline bool windPhysics = false;
inline float windPhysicsStrength = 0.1f;

inline int numClouds = 200;
inline int numCloudsTemp = 200; ///< The count being drifted toward.
inline int weatherCounter = 0;
inline bool resetClouds = true; ///< The next background draw rebuilds the clouds.
inline float cloudBGActive = 0; ///< The overcast backdrop: on above 0, waiting below.
inline float cloudBGAlpha = 0;

inline float lightning = 0;
inline float lightningSpeed = 0;
inline float lightningDecay = 1;
inline int thunderDelay = 0;
inline int thunderDistance = 0;

// A windy day or a storm begins above the upper thresholds and ends below the lower.
inline constexpr float _minWind = 0.34f;
inline constexpr float _maxWind = 0.4f;
inline constexpr float _minRain = 0.4f;
inline constexpr float _maxRain = 0.5f;
inline bool _shouldUseWindyDayMusic = false;
inline bool _shouldUseStormMusic = false;

inline bool IsItRaining() {
    return cloudAlpha > 0;
}

inline bool IsItStorming() {
    return _shouldUseStormMusic;
}

inline bool IsItAHappyWindyDay() {
    return _shouldUseWindyDayMusic;
}

inline bool WindyEnoughForKiteDrops() {
    return std::abs(windSpeedTarget) >= _maxWind;
}

inline float WindForVisuals() {
    return windSpeedCurrent;
}

} // namespace sod::Main
