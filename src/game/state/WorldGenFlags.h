// What the generator is doing, and the switches that change how tiles behave meanwhile.
#pragma once

namespace sod::WorldGen {

// The standard world sizes, in tiles.
inline constexpr int WorldSizeSmallX = 4200;
inline constexpr int WorldSizeSmallY = 1200;
inline constexpr int WorldSizeMediumX = 6400;
inline constexpr int WorldSizeMediumY = 1800;
inline constexpr int WorldSizeLargeX = 8400;
inline constexpr int WorldSizeLargeY = 2400;

// Distances from the world's edges and from the shimmer lake, in tiles.
inline constexpr int oceanDistance = 250;
inline constexpr int beachDistance = 380;
inline constexpr int shimmerSafetyDistance = 150;

/// A world is being created, from the first pass until it is saved.
inline std::atomic<bool> generatingWorld = false;
/// The generator is writing tiles, so whatever belongs to play (loot, spawns, reframing) is held back.
inline std::atomic<bool> gen = false;
inline bool placingTraps = false;
inline std::string currentWorldSeed;
inline std::string statusText;

/// The evil chosen in the menu: -1 for either, 0 for corruption, 1 for crimson.
inline int WorldGenParam_Evil = -1;

// Special modes that the menu asks for.
inline bool tempRemixWorldGen = false;
inline bool tempTenthAnniversaryWorldGen = false;

// Special modes in force for this generation. The rest of the game reads those of game/state/WorldModes.h.
inline bool remixWorldGen = false;
inline bool tenthAnniversaryWorldGen = false;
inline bool everythingWorldGen = false;
inline bool goFlintWorldGen = false;
inline bool drunkWorldGen = false;
inline bool drunkWorldGenText = false;
inline bool getGoodWorldGen = false;
inline bool hungerwildWorldGen = false;
inline bool fedBigOwls = false;

// Switches of tile editing.
inline bool noTileActions = false; ///< Nothing falls or drops.
inline bool noLiquidCheck = false; ///< Framing wakes no liquid.
inline bool noMapUpdate = false;
inline bool noMapUpdateRefresh = false;
inline bool stopDrops = false;
inline bool destroyObject = false; ///< An object is being broken, so its other cells must not break it again.
inline bool fossilBreak = false;
inline bool skipFramingDuringGen = false;
inline bool LogFrames = false;

inline bool SkipFramingBecauseOfGen() {
    return skipFramingDuringGen && generatingWorld;
}

// Loading, saving and clearing, which run on worker threads.
inline std::atomic<bool> loadFailed = false;
inline std::atomic<bool> loadSuccess = false;
inline std::atomic<bool> loadBackup = false;
inline std::atomic<bool> worldBackup = false;
inline std::atomic<bool> SavingSettings = false;
inline std::atomic<bool> SavingPlayer = false;
inline bool worldCleared = false;
// The size that the tile store and the map were last allocated for.
inline int lastMaxTilesX = 0;
inline int lastMaxTilesY = 0;

// The conversion to hard mode, a worker that advances in slices granted by the main thread.
inline std::atomic<bool> IsGeneratingHardMode = false;
inline std::atomic<int> HardModeProgress = 0;
inline std::atomic<bool> ThreadWaiting = false;
inline std::atomic<bool> ThreadRunning = false;
inline std::atomic<bool> threadInProgress = false;
inline std::mutex WaitingLock;

} // namespace sod::WorldGen
