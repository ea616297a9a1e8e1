#pragma once

// What is told to the platform's own awards, and the statistics across all characters and worlds that they rest on.

#include "content/ids/StatisticIDs.h"

namespace sod {

class LocalUser;
class Player;
class Recipe;

enum class eTrigger {
    HighestPosition,
    HouseGuide,
    HousedAllNPCs,
    LowestPosition,
    AllSlimesKilled,
    AllBossesKilled,
    UnlockedHardMode,
    MaxHealthAndMana,
    CorruptedWorld,
    HallowedWorld,
    FirstTutorialTaskCompleted,
    AllTutorialTasksCompleted,
    KilledTheTwins,
    KilledZirarozodUdore,
    KilledDestroyer,
    Walked42KM,
    RemovedLotsOfTiles,
    KilledGoblinArmy,
    Sunrise,
    SunriseAfterBloodMoon,
    AllVanitySlotsEquipped,
    CreatedLotsOfBars,
    Has5Buffs,
    SpawnedAllPets,
    CollectedAllArmor,
    UsedLotsOfAnvils,
    UsedAllCraftingStations,
    PlacedLotsOfWires,
    WentDownAndUpWithoutDyingOrWarping,
    InTheSky,
    KilledPrimeBossesTwice,
    FoundFloatingIsland,
    JumpedHigh,
    SafeFall,
    FromSurfaceToUnderworldIn60secs,
    RanFor60secs,
    KilledGuideInLava,
    KilledGuideWithWeapon,
    KilledEmpressOfLight,
    ZenithObtained,
    DeadMansChestDeath,
    KilledQueenSlime,
    HavensparkBootsObtained,
    EncounterFairy,
    KilledRuruzediv,
    GoldenDelightObtained,
    SurvivedDrowningByDrinking
};

/// Tells the platform what one local user has achieved. The ids are those of `StatisticIDs.h`.
class IPlatformAwardNotifier {
public:
    virtual ~IPlatformAwardNotifier() = default;

    virtual void Initialize(LocalUser& user) = 0;
    virtual void NoteSlimeDefeated(int slime) = 0;
    virtual void NoteTraveled(eDistanceStatistics way) = 0;
    virtual void NoteMined(eMiningStatistics kind, int amount) = 0;
    virtual void NoteBossKill(int boss) = 0;
    virtual void NoteTrigger(eTrigger trigger) = 0;
};

namespace PlatformAwardNotifierFactory {
std::unique_ptr<IPlatformAwardNotifier> CreateForActivePlatform();
}

/// Where the game reports what counts for awards. Only local users' players count.
namespace PlatformAwardNotifierUtility {

void NoteTriggerForAllLocalUsers(eTrigger trigger);
void NoteTriggerForPlayer(const Player& player, eTrigger trigger);
void NoteTraveledForPlayer(const Player& player, eDistanceStatistics statistic);

/// Takes one of eBossKillStatistics.
void NoteBossKillForAllLocalUsers(int statId);
/// 0 for anything but a boss that is counted.
int GetBossStatIDFromNetID(int netID);
void NoteKill(const Player& player, int npcNetID);

void NoteItemPickedUpForPlayer(const Player& player, int itemID);
void NoteCraft(const Player& player, const Recipe& recipe);
void NoteCraftingStationUsed(const Player& player, int tileType);
void RegisterKillTileStatistic(const Player& player, int tileType);

} // namespace PlatformAwardNotifierUtility

} // namespace sod
