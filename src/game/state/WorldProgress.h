// What the world remembers of its making and of what has happened in it since.
#pragma once

#include "base/core/Array.h"
#include "content/ids/TileID.h"

namespace sod::WorldGen {

/// The world's evil is crimson, not corruption.
inline bool crimson = false;

inline bool shadowOrbSmashed = false;
inline int shadowOrbCount = 0; ///< Orbs broken since they last called their boss.
inline int altarCount = 0;

// What the coming night brings.
inline bool spawnEye = false;
inline bool spawnMeteor = false;
inline int spawnHardBoss = 0; ///< Which mechanical boss, from 1 to 3, or 0.

/// The type of town dweller that the housing search tries first, or 0.
inline int prioritizedTownNPCType = 0;

/// The ore tile of each tier in this world; -1 until it is chosen.
namespace SavedOreTiers {

inline int Copper = TileID::Copper;
inline int Iron = TileID::Iron;
inline int Silver = TileID::Silver;
inline int Gold = TileID::Gold;
inline int Cobalt = TileID::Cobalt;
inline int Mythril = TileID::Mythril;
inline int Adamantite = TileID::Adamantite;

} // namespace SavedOreTiers

// The backdrop style of each area.
inline int treeBG1 = 0;
inline int treeBG2 = 0;
inline int treeBG3 = 0;
inline int treeBG4 = 0;
inline int corruptBG = 0;
inline int jungleBG = 0;
inline int snowBG = 0;
inline int hallowBG = 0;
inline int crimsonBG = 0;
inline int desertBG = 0;
inline int oceanBG = 0;
inline int mushroomBG = 0;
inline int underworldBG = 0;

// The census, which sweeps the world a column at a time: the sweep in progress, then the last whole one.
inline Array<int, TileID::Room> tileCounts{};
inline int totalD = 0;
inline int totalX = 0;
inline int totalGood2 = 0;
inline int totalEvil2 = 0;
inline int totalBlood2 = 0;
inline int totalSolid2 = 0;
inline int totalGood = 0;
inline int totalEvil = 0;
inline int totalBlood = 0;
inline int totalSolid = 0;
// The percentages of hallow, corruption and crimson.
inline std::uint8_t tGood = 0;
inline std::uint8_t tEvil = 0;
inline std::uint8_t tBlood = 0;

// Growth.
inline bool AllowedToSpreadInfections = true;
inline bool growGrassUnderground = false;
inline int grassSpread = 0; ///< How deep the flood of spreading grass has gone.
inline int spawnDelay = 0;
inline int lastFrame = -1;
inline constexpr int cactusWaterWidth = 50;
inline constexpr int cactusWaterHeight = 25;
inline constexpr int cactusWaterLimit = 25;
inline constexpr int catTailDistance = 8;

// The trees shaken today; each yields only once.
inline constexpr int maxTreeShakes = 500;
inline int numTreeShakes = 0;
inline Array<int, maxTreeShakes> treeShakeX{};
inline Array<int, maxTreeShakes> treeShakeY{};

} // namespace sod::WorldGen
