// What the frame loop knows about the current tick.
#pragma once

#include "base/core/List.h"
#include "base/math/Matrix.h"

namespace sod::Main {

enum class WorldPreparationState { AwaitingData, ProcessingData, Ready };

inline constexpr bool USE_ASYNC_LOAD = true;

// Start-up and shutdown.
inline bool showSplash = true;
inline bool _isAsyncLoadComplete = false;
inline bool IsEnginePreloaded = false;
inline bool IsEngineLoaded = false;
inline bool GameAskedToQuit = false;

inline bool _isDrawingOrUpdating = false;
inline bool gamePaused = false;
inline bool gameInactive = false;
inline bool hasFocus = false;
inline bool CanUpdateGameplay = false;
inline WorldPreparationState _worldPreparationState = WorldPreparationState::AwaitingData;
/// A failing entity is logged and replaced, and the game goes on.
inline bool ignoreErrors = true;

/// Updates since the world was loaded.
inline std::uint32_t GameUpdateCount = 0;
/// The effects' clock in seconds; wraps every hour.
inline float GlobalTimeWrappedHourly = 0;
inline bool GlobalTimerPaused = false;
/// The effects' clock in ticks; wraps every hour.
inline double timeForVisualEffects = 0;

inline int activePlayerCount = 0;
/// One more than the highest slot with an active player.
inline int maxActivePlayers = 0;
/// The projectile being updated, or -1.
inline int ProjectileUpdateLoopIndex = -1;

// The slots of the projectiles that stick in creatures and hurt over time, gathered anew every tick.
inline List<int> BoneJavlinProjectiles;
inline List<int> TentacleSpikeProjectiles;
inline List<int> DaybreakProjectiles;
inline List<int> StardustCellMinionShotProjectiles;

/// Jobs that advance a step each tick, until a step returns false.
inline List<std::function<bool()>> DelayedProcesses;

/// Facts that the update works out once per tick for everyone.
namespace CurrentFrameFlags {

inline int ActivePlayersCount = 0;
inline int SleepingPlayersCount = 0;
inline bool AnyActiveBossNPC = false;
inline bool HadAnActiveInteractibleProjectile = false;

namespace Hacks {

/// The transform of the background batch, for the credits that are drawn inside it.
inline Matrix CurrentBackgroundMatrixForCreditsRoll{};

} // namespace Hacks
} // namespace CurrentFrameFlags

// Frame rate and adaptive quality.
inline int fpsCount = 0;
inline int updatesCountedForFPS = 0;
inline int drawsCountedForFPS = 0;
inline int uCount = 0;
inline int frameRate = 0;
inline int updateRate = 0;
inline bool maxQ = true;
inline int maxDustToDraw = 6000;
inline bool drawSkip = false;
inline bool superFast = false;
inline bool sodhavensFixedTiming = false;

// The time the world update took, in milliseconds, its recent peak, and the ticks the peak is held.
inline float upTimer = 0;
inline float upTimerMax = 0;
inline float upTimerMaxDelay = 0;

} // namespace sod::Main
