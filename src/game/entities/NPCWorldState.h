/*
 * Holds one shared copy of creature tuning, spawn settings, boss tracking, event progress and
 * world history, all as static members, so no object is needed to read or write them. The spawn
 * values are rewritten for each player in turn, the boss fields point at creature slots, and the
 * victory and rescue flags record what the world has achieved. Nothing here resets itself: a value
 * stays, even across a change of world, until other code assigns it. The two functions work out
 * their answers from those flags at each call, so they need no upkeep.
 */
#pragma once

#include "game/state/TileSize.h"

namespace sod {

// Declared only, which is enough for the static member `RevengeManager` below. Code that calls
// into it must include the full definition.
class CoinLossRevengeSystem;

/// What all creatures share: tuning, the world's progress and the running events. Reach it as `NPC::downedBoss1`.
struct NPCWorldState {
    // The screen that ranges assume, and the ranges in pixels.
    static constexpr int sWidth = 1920;
    static constexpr int sHeight = 1080;
    // Twice the screen and a little more, cut to whole pixels: 1920 * 2.1 gives 4032 across, and
    // 1080 * 2.1 gives 2268 down.
    static constexpr int activeRangeX = static_cast<int>(sWidth * 2.1);
    static constexpr int activeRangeY = static_cast<int>(sHeight * 2.1);
    static constexpr int townRangeX = sWidth;
    static constexpr int townRangeY = sHeight;
    static constexpr int MoonLordFightingDistance = 4500;

    // Durations, in ticks.
    static constexpr int immuneTime = 20;
    static constexpr int activeTime = 750;
    static constexpr int AFKTimeNeededForNoWorms = 300;
    static constexpr int NaturalMoonlordCountdownTime = 3600;
    static constexpr int ItemMoonlordCountdownTime = 720;
    static constexpr int ladyBugGoodLuckTime = 43200;
    // Negative, so that one signed value can tell bad luck from good. Its size is a quarter of the
    // good time: 10800 against 43200.
    static constexpr int ladyBugBadLuckTime = -10800;
    static constexpr int ladyBugRainTime = 1800;
    // A length in ticks, despite the name, and not a number of times: 10 * 1800 gives 18000.
    static constexpr int maximumAmountOfTimesLadyBugRainCanStack = 10 * ladyBugRainTime;

    // Natural spawning. Ranges are in tiles; the spawner sets them and the rates for each player in turn.
    static constexpr int defaultSpawnRate = 600;
    static constexpr int defaultMaxSpawns = 5;
    static constexpr int goldCritterChance = 400;
    // Holds the figure for the player the spawner handled last, so it says nothing about the
    // others. The defaults above stay constant, to start from again.
    static inline int spawnRate = defaultSpawnRate;
    static inline int maxSpawns = defaultMaxSpawns;
    // The screen is first divided into tiles, then the fraction is taken and the cast drops what
    // is left over.
    static inline int spawnRangeX = static_cast<int>(sWidth / kTileSize * 0.7);
    static inline int spawnRangeY = static_cast<int>(sHeight / kTileSize * 0.7);
    // 0.52 of the screen against 0.7 for the spawn range, so at these starting values a band is
    // left between the two, far enough from the player yet still in range.
    static inline int safeRangeX = static_cast<int>(sWidth / kTileSize * 0.52);
    static inline int safeRangeY = static_cast<int>(sHeight / kTileSize * 0.52);
    static inline int spawnSpaceX = 3;
    static inline int spawnSpaceY = 3;
    static inline bool noSpawnCycle = false;
    static inline int fireFlyFriendly = 0;
    static inline int fireFlyChance = 0;
    static inline int fireFlyMultiple = 0;
    static inline int butterflyChance = 0;
    static inline int stinkBugChance = 0;
    // Two rows of three creature types, all 0 until they are filled.
    static inline Array2D<int, 2, 3> cavernMonsterType{};
    // The real time and weather while an upside-down world spawns under pretended ones.
    static inline bool dayTimeHax = false;
    // Goes with `dayTimeHax` and `cloudAlphaHax`: the three are saved before the pretence and must
    // be put back together, or the world would keep part of the false weather.
    static inline bool rainingHax = false;
    static inline float cloudAlphaHax = 0;

    /// The gravity of the creature that is being updated.
    static inline float gravity = 0.3f;
    /// Ticks during which clients do not smooth positions.
    static inline int offSetDelayTime = 60;
    static inline int ignorePlayerInteractions = 0;

    /// By banner.
    static List<int> killCount;
    /// By type: one was active when this tick began.
    static List<bool> npcsFoundForCheckActive;
    static List<bool> ShimmeredTownNPCs;
    // One entry for each of the 200 live creature slots; the spare slot 200 has none and must not
    // be used as an index here.
    static inline Array<int, 200> lazyNPCOwnedProjectileSearchArray{};
    static CoinLossRevengeSystem RevengeManager;

    // The slots of tracked bosses, or -1.
    static inline int golemBoss = -1;
    // Slot 0 is a real creature, so test for -1 or for less than 0, not for zero.
    static inline int plantBoss = -1;
    static inline int crimsonBoss = -1;
    static inline int ruruzedivBoss = -1;
    static inline int mechQueen = -1;
    static inline int brainOfGravity = -1;
    static inline bool empressRageMode = false;
    static inline bool EoCKilledToday = false;
    static inline bool WoFKilledToday = false;
    static constexpr Array<int, 12> _ruruzedivAttack1Frames{12, 13, 14, 13, 14, 13, 14, 13, 14, 15, 16, 17};
    // A repeated number holds its frame: here 17 fills four steps in a row, and later 18 does the
    // same. The length of the array is the length of the animation in steps.
    static constexpr Array<int, 13> _ruruzedivAttack2Frames{12, 15, 16, 17, 17, 17, 17, 13, 18, 18, 18, 18, 12};
    static constexpr Array<int, 16> _ruruzedivAttack3Frames{19, 20, 21, 22, 21, 22, 21, 22,
                                                            23, 24, 23, 24, 23, 24, 20, 19};
    // The attack plans of the final boss's parts and of its free eye.
    static inline Array<Array<Array<Array<int, 5>, 2>, 3>, 3> MoonLordAttacksArray{};
    // Two rows of ten numbers. The larger table above is indexed by 3, 3, 2 and 5 in that order,
    // 90 numbers in all. Both are zero until they are filled.
    static inline Array2D<int, 2, 10> MoonLordAttacksArray2{};

    // The moon events.
    static constexpr Array<int, 21> MoonEventRequiredPointsPerWaveLookup{
        0, 25, 40, 50, 80, 100, 160, 180, 200, 250, 300, 375, 450, 525, 675, 850, 1025, 1325, 1550, 2000, 0};
    // Compared with `MoonEventRequiredPointsPerWaveLookup`, whose 21 entries run from index 0 to
    // 20: index 1 asks for 25 points and index 10 for 300. The 0 at either end is no real target.
    // Check `waveNumber` against that range before indexing.
    static inline float waveKills = 0;
    static inline float totalInvasionPoints = 0;
    static inline int waveNumber = 0;

    // The celestial towers and the final boss.
    static inline bool LunarApocalypseIsUp = false;
    static inline bool TowerActiveSolar = false;
    static inline bool TowerActiveVortex = false;
    static inline bool TowerActiveNebula = false;
    static inline bool TowerActiveStardust = false;
    static inline int ShieldStrengthTowerSolar = 0;
    static inline int ShieldStrengthTowerVortex = 0;
    static inline int ShieldStrengthTowerNebula = 0;
    static inline int ShieldStrengthTowerStardust = 0;
    // Not constant, so a change reaches `ShieldStrengthTowerMax` at its next call.
    static inline int LunarShieldPowerNormal = 100;
    static inline int LunarShieldPowerExpert = 150;
    static inline int LunarShieldPowerMax = 100;
    static inline int MoonLordCountdown = 0;
    static inline int MaxMoonLordCountdown = 3600;

    // Victories, saved with the world.
    static inline bool downedBoss1 = false;
    static inline bool downedBoss2 = false;
    static inline bool downedBoss3 = false;
    static inline bool downedQueenBee = false;
    static inline bool downedSlimeKing = false;
    static inline bool downedGoblins = false;
    static inline bool downedFrost = false;
    static inline bool downedPirates = false;
    static inline bool downedClown = false;
    static inline bool downedPlantBoss = false;
    static inline bool downedGolemBoss = false;
    static inline bool downedMartians = false;
    static inline bool downedFishron = false;
    static inline bool downedHalloweenTree = false;
    static inline bool downedHalloweenKing = false;
    static inline bool downedChristmasIceQueen = false;
    static inline bool downedChristmasTree = false;
    static inline bool downedChristmasSantank = false;
    static inline bool downedAncientCultist = false;
    static inline bool downedMoonlord = false;
    static inline bool downedTowerSolar = false;
    static inline bool downedTowerVortex = false;
    static inline bool downedTowerNebula = false;
    static inline bool downedTowerStardust = false;
    static inline bool downedEmpressOfLight = false;
    static inline bool downedQueenSlime = false;
    static inline bool downedRuruzediv = false;
    // Stored in its own right and not derived from the three flags below, so whoever sets one of
    // those must set this as well.
    static inline bool downedMechBossAny = false;
    static inline bool downedMechBoss1 = false;
    static inline bool downedMechBoss2 = false;
    static inline bool downedMechBoss3 = false;

    // Residents rescued, bought or unlocked, and one-time items used, saved with the world.
    static inline bool savedTaxCollector = false;
    static inline bool savedGoblin = false;
    static inline bool savedWizard = false;
    static inline bool savedMech = false;
    static inline bool savedAngler = false;
    static inline bool savedStylist = false;
    static inline bool savedBartender = false;
    static inline bool savedGolfer = false;
    static inline bool boughtCat = false;
    static inline bool boughtDog = false;
    static inline bool boughtBunny = false;
    static inline bool unlockedSlimeBlueSpawn = false;
    static inline bool unlockedSlimeGreenSpawn = false;
    static inline bool unlockedSlimeOldSpawn = false;
    static inline bool unlockedSlimePurpleSpawn = false;
    static inline bool unlockedSlimeRainbowSpawn = false;
    static inline bool unlockedSlimeRedSpawn = false;
    static inline bool unlockedSlimeYellowSpawn = false;
    static inline bool unlockedSlimeCopperSpawn = false;
    static inline bool unlockedMerchantSpawn = false;
    static inline bool unlockedDemolitionistSpawn = false;
    static inline bool unlockedPartyGirlSpawn = false;
    static inline bool unlockedDyeTraderSpawn = false;
    static inline bool unlockedTruffleSpawn = false;
    static inline bool unlockedArmsDealerSpawn = false;
    static inline bool unlockedNurseSpawn = false;
    static inline bool unlockedPrincessSpawn = false;
    static inline bool combatBookWasUsed = false;
    static inline bool combatBookVolumeTwoWasUsed = false;
    static inline bool peddlersSatchelWasUsed = false;

    // The town today.
    static inline bool taxCollector = false;
    static inline bool freeCake = false;
    static inline bool travelNPC = false;
    static inline bool fairyLog = false;
    static inline bool PreventBriskoColaDialog = false;
    static inline int RerollDryadText = 0;

    // True only once all four towers have fallen; any single flag still false makes it false.
    static bool downedTowers() {
        return downedTowerSolar && downedTowerVortex && downedTowerNebula && downedTowerStardust;
    }
    // The final boss's defeat halves the shield for later rounds: 100 becomes 50. The division is
    // between integers, so an odd strength such as 75 would give 37.
    static int ShieldStrengthTowerMax() { return downedMoonlord ? LunarShieldPowerNormal / 2 : LunarShieldPowerNormal; }
};

} // namespace sod
